import { defineConfig } from '@playwright/test';
import { findBrowser } from './scripts/browser.ts';

const report = process.env.TEST_REPORT;

export default defineConfig({
  testDir: 'journeys',
  globalSetup: './journeys/build.ts',
  outputDir: '.build/journeys',
  fullyParallel: true,
  // Drawing the map without a graphics card takes its time on a busy machine.
  timeout: 180_000,
  expect: { timeout: 30_000 },
  forbidOnly: Boolean(process.env.CI),
  // "npm test" adds up what the report says.
  reporter: report ? [['dot'], ['json', { outputFile: report }]] : 'list',
  use: {
    viewport: { width: 390, height: 844 },
    hasTouch: true,
    locale: 'en-GB',
    timezoneId: 'Europe/Berlin',
    screenshot: 'only-on-failure',
    launchOptions: {
      executablePath: findBrowser(),
      // The map needs WebGL, which a headless browser emulates only with these switches.
      args: ['--use-angle=swiftshader', '--enable-unsafe-swiftshader', '--ignore-gpu-blocklist'],
    },
  },
});
