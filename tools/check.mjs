/**
 * Proves the project, from a fresh clone on: node tools/check.mjs. Steps that don't need each other run side by side; a
 * step that fails shows what it said.
 */
import { spawn } from 'node:child_process';
import { mkdtempSync, readFileSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { fileURLToPath } from 'node:url';
import { installChromium, installPackages } from './install.mjs';

const root = fileURLToPath(new URL('..', import.meta.url));
const packageProgram = (name) => join(root, 'node_modules/.bin', name);
const reports = mkdtempSync(join(tmpdir(), 'check-'));
const counts = { passed: 0, failed: 0 };
let isSound = true;

/** Runs a program to its end; tells whether it went well. */
function run(title, command, args) {
  const startMs = Date.now();
  return new Promise((resolve) => {
    const child = spawn(command, args, {
      cwd: root,
      env: { ...process.env, NO_COLOR: '1' },
      stdio: ['ignore', 'pipe', 'pipe'],
    });
    const output = [];
    child.stdout.on('data', (part) => output.push(part));
    child.stderr.on('data', (part) => output.push(part));
    child.on('error', (error) => output.push(Buffer.from(`${error.message}\n`)));
    child.on('close', (code) => {
      const seconds = ((Date.now() - startMs) / 1000).toFixed(1);
      console.log(`${code === 0 ? 'ok    ' : 'FAILED'} ${title} (${seconds} s)`);
      if (code !== 0) console.log(`\n${Buffer.concat(output)}\n`);
      isSound &&= code === 0;
      resolve(code === 0);
    });
  });
}

/** The same for a test runner, whose tests are counted. */
async function runTests(title, args) {
  const report = join(reports, `${title.replace(' ', '_')}.json`);
  const reporters = ['--reporter=default', '--reporter=json', `--outputFile.json=${report}`];
  await run(title, packageProgram('vitest'), ['run', ...args, ...reporters]);
  try {
    const { numPassedTests, numFailedTests, testResults } = JSON.parse(readFileSync(report, 'utf8'));
    counts.passed += numPassedTests;
    counts.failed += numFailedTests;
    for (const { fullName, status, failureMessages } of testResults.flatMap((file) => file.assertionResults)) {
      if (status !== 'passed' || !failureMessages?.length) continue;
      console.log(`UNSTEADY, passed only at the second try: ${fullName}\n${failureMessages[0]}\n`);
    }
  } catch {
    // The runner ended before its first test: the step has failed, and said why.
    isSound = false;
  }
}

installPackages();
installChromium();
const [isBuilt] = await Promise.all([
  run('build', packageProgram('vite'), ['build', '--logLevel', 'warn']),
  run('types', packageProgram('tsc'), ['-p', '.']),
  run('format and lint', packageProgram('biome'), ['ci', '--colors=off', '.']),
  run('import order', packageProgram('tsx'), ['tools/check_imports.ts']),
  run('generated documents', packageProgram('tsx'), ['tools/generate/build_documents.ts', '--check']),
  run('generated towns', packageProgram('tsx'), ['tools/generate/build_towns.ts', '--check']),
  run('generated time zones', packageProgram('tsx'), ['tools/generate/build_time_zones.ts', '--check']),
  run('generated in-cab kit', packageProgram('tsx'), ['tools/generate/build_eld_kit.ts', '--check']),
  run('unused files and packages', packageProgram('knip'), []),
  runTests('unit tests', []),
]);
// By themselves: they take every core, and beside the unit tests each story would last four times as long.
if (isBuilt) await runTests('browser tests', ['--config', 'e2e/vitest.config.ts']);
rmSync(reports, { recursive: true });

console.log(`\n${counts.passed} passed, ${counts.failed} failed`);
process.exitCode = isSound ? 0 : 1;
