import { defineConfig } from '@playwright/test';

export default defineConfig({
  testDir: 'e2e',
  testMatch: '**/*.e2e.ts',
  // Those need no browser: `npm run pacote`.
  testIgnore: '**/e2e/android/**',
  fullyParallel: true,
  workers: process.env.TRABALHADORES ? Number(process.env.TRABALHADORES) : 4,
  forbidOnly: !!process.env.CI,
  timeout: 60_000,
  expect: { timeout: 10_000 },
  reporter: [['list']],
  outputDir: 'test-results/navegador',
  use: {
    viewport: { width: 390, height: 844 },
    locale: 'pt-PT',
    timezoneId: 'Europe/Lisbon',
    actionTimeout: 15_000,
    // A film of each test would take a seventh of the time; the pages themselves are in the trace.
    trace: { mode: 'retain-on-failure', screenshots: false },
    launchOptions: {
      executablePath: process.env.CHROMIUM,
      // Chromium refuses to start as root with its sandbox on.
      args: process.getuid?.() === 0 ? ['--no-sandbox'] : [],
    },
  },
});
