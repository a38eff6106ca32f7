// "npm run looks" photographs and checks every screen. Arguments after "--" go to Playwright.
import { spawnSync } from 'node:child_process';
import { provideBrowser } from './browser.ts';

provideBrowser();
const { status } = spawnSync(
  'playwright',
  ['test', '--config', 'journeys/looks/config.ts', ...process.argv.slice(2)],
  { stdio: 'inherit' },
);
process.exitCode = status ?? 1;
