import { defineConfig } from '@playwright/test';

export default defineConfig({
  testDir: 'e2e',
  testMatch: '**/*.e2e.ts',
  // Those need no browser: `npm run pacote`.
  testIgnore: '**/e2e/android/**',
  fullyParallel: true,
  workers: process.env.TRABALHADORES ? Number(process.env.TRABALHADORES) : 4,
  forbidOnly: !!process.env.CI,
  // All of these only end what hangs: on a computer that is busy with other things, everything takes several times as long.
  timeout: 300_000,
  expect: { timeout: 30_000 },
  reporter: [['list']],
  outputDir: 'test-results/navegador',
  use: {
    viewport: { width: 390, height: 844 },
    locale: 'pt-PT',
    timezoneId: 'Europe/Lisbon',
    actionTimeout: 30_000,
    // A trace of every test would take a sixth of the time: `npm test -- e2e/FILE --trace retain-on-failure`.
    trace: 'off',
    launchOptions: {
      executablePath: process.env.CHROMIUM,
      args: [
        // Each test starts the database anew: making its code faster costs more than the faster code saves.
        '--js-flags=--liftoff-only',
        // Chromium refuses to start as root with its sandbox on.
        ...(process.getuid?.() === 0 ? ['--no-sandbox'] : []),
      ],
    },
  },
});
