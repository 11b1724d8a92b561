/** Checks types and style, runs the tests and the journeys in a browser, and sums up. */
import { spawnSync } from 'node:child_process';
import { existsSync, readFileSync, rmSync } from 'node:fs';
import { browserPath, installBrowser } from './browser.ts';

let passed = 0;
let failed = 0;

function run(title: string, command: string, args: string[], env: NodeJS.ProcessEnv = {}): boolean {
  console.log(`\n${title}`);
  return spawnSync(command, args, { stdio: 'inherit', env: { ...process.env, ...env } }).status === 0;
}

function check(title: string, command: string, args: string[]): void {
  if (run(title, command, args)) passed++;
  else failed++;
}

interface Results {
  passed: number;
  failed: number;
}

/** A runner that ended badly without a failed test in its report counts as one. */
function count(report: string, ok: boolean, read: (json: never) => Results): void {
  const results = existsSync(report)
    ? read(JSON.parse(readFileSync(report, 'utf8')) as never)
    : { passed: 0, failed: 0 };
  passed += results.passed;
  failed += ok ? results.failed : Math.max(results.failed, 1);
}

const bin = (name: string) => `node_modules/.bin/${name}`;
rmSync('test-results', { recursive: true, force: true });

check('Types and style', 'npm', ['run', '--silent', 'check']);

const unitReport = 'test-results/unit.json';
const units = run('Tests', bin('vitest'), [
  'run',
  '--reporter=default',
  '--reporter=json',
  `--outputFile.json=${unitReport}`,
]);
count(unitReport, units, (json: { numPassedTests: number; numFailedTests: number }) => ({
  passed: json.numPassedTests,
  failed: json.numFailedTests,
}));

if (browserPath() ?? (await installBrowser())) {
  const journeys = run('Journeys', bin('playwright'), ['test'], { CHROMIUM: browserPath() ?? undefined });
  count(
    'test-results/journeys.json',
    journeys,
    (json: { stats: { expected: number; flaky: number; unexpected: number } }) => ({
      passed: json.stats.expected + json.stats.flaky,
      failed: json.stats.unexpected,
    }),
  );
} else {
  console.log('\nNo Chromium found. Install one (Debian: apt-get install chromium) or name it in CHROMIUM.');
  failed++;
}

console.log(`\n${passed} passed, ${failed} failed`);
process.exit(failed === 0 ? 0 : 1);
