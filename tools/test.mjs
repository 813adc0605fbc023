// npm test: types, lint, unit tests, the phone's bundle and the journeys in a browser.
import { spawn } from 'node:child_process';

import { browserBuild, findBrowser, installPackages, root, writeRouteTypes } from './prepare.mjs';

const looking = findBrowser();
installPackages();
writeRouteTypes();
// Before any step begins: without a browser they would go on by themselves.
const browser = await looking;

const quiet = { EXPO_NO_TELEMETRY: '1', EXPO_OFFLINE: '1', CI: '1' };

const STEP_LIMIT_MS = 20 * 60_000;

function step(name, command, env = {}) {
  const began = Date.now();
  return new Promise((resolve, reject) => {
    const child = spawn('npx', command, {
      cwd: root,
      env: { ...process.env, ...env },
      stdio: ['ignore', 'pipe', 'pipe'],
      timeout: STEP_LIMIT_MS,
    });
    let output = '';
    child.stdout.on('data', (text) => (output += text));
    child.stderr.on('data', (text) => (output += text));
    child.once('exit', (code) => {
      console.log(`${code === 0 ? '✓' : '✗'} ${name} (${Math.round((Date.now() - began) / 1000)} s)`);
      // A journey that needed a second try is worth a look too.
      if (code !== 0 || process.env.VERBOSE || / flaky$/m.test(output)) console.log(output);
      if (code === 0) resolve();
      else reject(new Error(name));
    });
  });
}

const buildForBrowser = (name, ...wish) => {
  const { command, env } = browserBuild(...wish);
  return step(name, command, env);
};

async function journeys() {
  await buildForBrowser('browser build', 'dist/web');
  await step('journeys', ['playwright', 'test'], { CHROMIUM: browser });
}

/** What `npm start` serves runs code that no other build has. */
async function development() {
  await buildForBrowser('development build', 'dist/web-dev', '--dev');
  const journey = ['playwright', 'test', 'e2e/development', '--output', 'dist/web-dev-results'];
  await step('its journey', journey, { CHROMIUM: browser, WEB_BUILD: 'dist/web-dev' });
}

async function code() {
  await step('types', ['-c', 'npm run -s typecheck']);
  await step('unit tests', ['vitest', 'run', '--maxWorkers=3']);
}

async function style() {
  await step('lint', ['-c', 'npm run -s lint']);
  await step('format', ['prettier', '--check', '.', '--log-level', 'warn']);
}

async function release() {
  // As Gradle builds it: the engine's compiler makes it small.
  const bundle = ['expo', 'export', '-p', 'android', '--no-minify', '--output-dir', 'dist/android'];
  await step('phone bundle', bundle, { ...quiet, EXPO_PUBLIC_API_URL: 'https://api.quorel.example/v1' });
  await step('no stand-ins for members', ['node', 'tools/stand-ins.mjs', 'dist/android']);
  await step('Android project', ['node', 'tools/android-project.mjs']);
  await development();
}

const results = await Promise.allSettled([
  journeys(),
  step('phone journeys', ['node', 'tools/phone/run.mjs']),
  code(),
  style(),
  release(),
]);
const failed = results.filter(({ status }) => status === 'rejected').map(({ reason }) => reason.message);
if (failed.length) {
  console.log(`\nFailed: ${failed.join(', ')}`);
  process.exit(1);
}
