// "npm test" runs all tests. With "--all" it first checks types, style, the native projects and the bytecode.
import { spawnSync } from 'node:child_process';
import { existsSync, mkdirSync, readFileSync, rmSync } from 'node:fs';
import { provideBrowser } from './browser.ts';
import { checkNativeConfig } from './nativeConfig.ts';
import { buildPhoneApps, checkBytecode } from './phoneApps.ts';
import { buildWebApp } from './webApp.ts';

/**
 * What a check or a report comes down to. A single check counts as one test, so that both kinds
 * can be added up.
 */
interface Result {
  passed: number;
  failed: number;
}

/**
 * Shared by the checks and the test runners. The summary and the exit code at the end come from
 * it.
 */
const total: Result = { passed: 0, failed: 0 };

function count({ passed, failed }: Result) {
  total.passed += passed;
  total.failed += failed;
}

/** Runs one check, prints its result and counts it. */
async function check(name: string, work: () => unknown): Promise<boolean> {
  const start = performance.now();
  try {
    await work();
    console.log(`✓ ${name} (${Math.round((performance.now() - start) / 1000)} s)`);
    count({ passed: 1, failed: 0 });
    // The caller learns the outcome from this value, because an error of the work ends here and
    // does not stop the script.
    return true;
  } catch (error) {
    console.log(`✗ ${name}: ${error instanceof Error ? error.message : error}`);
    count({ passed: 0, failed: 1 });
    return false;
  }
}

function run(...command: string[]) {
  const [program = '', ...args] = command;
  const { status } = spawnSync(program, args, { stdio: 'inherit' });
  // The status is null when the program could not be started or a signal ended it, so this
  // comparison catches these cases too.
  if (status !== 0) throw new Error(`"${command.join(' ')}" failed`);
}

/** Runs a test runner and counts the results in its report. The runner's configuration reads TEST_REPORT. */
function runTests(title: string, command: string[], read: (report: string) => Result) {
  console.log(`\n${title}`);
  const report = `.build/${command[0]}.json`;
  // Without this, a runner that stops before it writes a report would have the results of an
  // earlier run counted.
  rmSync(report, { force: true });
  process.env.TEST_REPORT = report;
  let failure: unknown;
  try {
    // Runners also exit with an error when tests fail. The error is kept for later, so that the
    // report is still read.
    run(...command);
  } catch (error) {
    failure = error;
  }
  const result = existsSync(report) ? read(readFileSync(report, 'utf8')) : { passed: 0, failed: 0 };
  // A runner can also fail without a failed test, e.g. when it finds no tests.
  if (failure && result.failed === 0) {
    console.log(String(failure));
    result.failed = 1;
  }
  count(result);
}

// The runners' reports and the builds go here.
mkdirSync('.build', { recursive: true });

if (process.argv.includes('--all')) {
  await check('types for phones', () => run('tsc', '-p', 'tsconfig.json'));
  await check('types for the browser', () => run('tsc', '-p', 'tsconfig.web.json'));
  await check('types for Hermes', () => run('tsc', '-p', 'tsconfig.hermes.json'));
  await check('lint and format', () => run('biome', 'check', '--error-on-warnings'));
  await check('configuration of the native projects', checkNativeConfig);
  await check('bytecode for Android and iOS', checkBytecode);
}

runTests(
  'Tests as browser, phones and sandbox',
  ['jest', '--silent', '--json', '--outputFile=.build/jest.json'],
  (report) => {
    // A suite that breaks outside its tests has no failed test to show for it, so it is added: 2
    // failed tests and 1 broken suite count as 3.
    const { numPassedTests, numFailedTests, numRuntimeErrorTestSuites } = JSON.parse(report);
    return { passed: numPassedTests, failed: numFailedTests + numRuntimeErrorTestSuites };
  },
);

const built = await check('the app for the browser and both phones', async () => {
  provideBrowser();
  await buildWebApp();
  await buildPhoneApps();
});
// A failed build is counted already, and the journeys need its result.
if (built) {
  runTests('Journeys through the app in Chromium', ['playwright', 'test'], (report) => {
    // Playwright counts skipped and flaky tests apart from these two, so they do not appear in the
    // total.
    const { expected, unexpected } = JSON.parse(report).stats;
    return { passed: expected, failed: unexpected };
  });
}

console.log(`\n${total.passed} passed, ${total.failed} failed`);
// Setting the code, unlike a call of process.exit(), lets pending output finish.
process.exitCode = total.failed > 0 ? 1 : 0;
