/*
 * Runs the tours of this folder with the settings of the journeys, once per phone with its size
 * and language, under longer time limits and with its own teardown.
 */
import { defineConfig } from '@playwright/test';
import journeys from '../../playwright.config.ts';
import { phones } from './phones.ts';
import type { LookFixtures } from './tour.ts';

export default defineConfig<LookFixtures>({
  ...journeys,
  testDir: '.',
  testMatch: '*.tour.ts',
  outputDir: '../../.build/tours',
  globalSetup: '../build.ts',
  globalTeardown: './sheets.ts',
  timeout: 420_000,
  use: { ...journeys.use, actionTimeout: 30_000 },
  projects: phones.map((phone) => ({
    name: phone.name,
    use: { phone, viewport: phone.size, locale: phone.locale },
  })),
});
