import { defineConfig } from '@playwright/test';
import { chromiumPath, lightArguments } from './e2e/chromium';

// The school runs in the workers, and must count days and weeks as the browser does.
process.env.TZ = 'Asia/Shanghai';

export default defineConfig({
  testDir: 'e2e',
  testMatch: '*.spec.ts',
  globalSetup: './e2e/setup.ts',
  fullyParallel: true,
  workers: process.env.CI ? 6 : undefined,
  timeout: 60_000,
  // A loaded machine can cost a journey its time, and the report says so; what fails twice is a fault.
  retries: process.env.CI ? 1 : 0,
  expect: { timeout: 10_000 },
  reporter: process.env.CI ? [['list'], ['github']] : 'list',
  use: {
    viewport: { width: 390, height: 844 },
    hasTouch: true,
    locale: 'zh-CN',
    timezoneId: process.env.TZ,
    screenshot: 'only-on-failure',
    launchOptions: { executablePath: chromiumPath(), args: lightArguments },
  },
});
