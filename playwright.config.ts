import { defineConfig } from '@playwright/test';

const PORTA = Number(process.env.PORTA_DOS_TESTES ?? 8097);

export default defineConfig({
  testDir: 'e2e',
  testMatch: '**/*.e2e.ts',
  fullyParallel: true,
  workers: process.env.TRABALHADORES ? Number(process.env.TRABALHADORES) : 4,
  forbidOnly: !!process.env.CI,
  timeout: 60_000,
  expect: { timeout: 10_000 },
  reporter: [['list']],
  outputDir: 'test-results',
  use: {
    viewport: { width: 390, height: 844 },
    locale: 'pt-PT',
    timezoneId: 'Europe/Lisbon',
    trace: 'retain-on-failure',
    launchOptions: {
      executablePath: process.env.CHROMIUM,
      // Chromium refuses to start as root with its sandbox on.
      args: process.getuid?.() === 0 ? ['--no-sandbox'] : [],
    },
  },
  webServer: {
    command: 'node --import tsx server/main.ts',
    env: { PORT: String(PORTA), DADOS: ':memory:', APP_DIR: process.env.APP_DIR ?? 'dist' },
    url: `http://127.0.0.1:${PORTA}/`,
    reuseExistingServer: false,
  },
});
