import { availableParallelism } from 'node:os';
import { defineConfig } from '@playwright/test';

// The app runs in the tests' own processes, so the phone's language and time are theirs.
Object.assign(process.env, { TZ: 'Europe/Lisbon', LC_ALL: 'pt_PT.UTF-8' });

/** No browser is started: the runner is here for its workers and its reports. */
export default defineConfig({
  testMatch: '*.e2e.ts',
  fullyParallel: true,
  workers: Number(process.env.TRABALHADORES) || Math.min(6, availableParallelism()),
  forbidOnly: !!process.env.CI,
  timeout: 300_000,
  reporter: [['list']],
  outputDir: '../../test-results/android',
});
