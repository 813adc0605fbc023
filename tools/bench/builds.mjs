import { execFile } from 'node:child_process';
import { readdirSync, readFileSync } from 'node:fs';
import { promisify } from 'node:util';
import { gzipSync } from 'node:zlib';

import { root } from '../prepare.mjs';

const run = promisify(execFile);

export const phoneEnv = {
  ...process.env,
  CI: '1',
  EXPO_NO_TELEMETRY: '1',
  EXPO_OFFLINE: '1',
  EXPO_PUBLIC_API_URL: 'https://api.quorel.example/v1',
  EXPO_PUBLIC_TEST_BUILD: '',
};

/** Builds for production and gives the folder of the result. */
async function build(name, folder, platform, settings) {
  const out = `${root}dist/bench/${name}`;
  // With source maps the phone's code leaves out its debugging data, as in the stores.
  const command = ['expo', 'export', '-p', platform, '--source-maps', '--output-dir', out];
  await run('npx', command, { cwd: root + folder, env: { ...phoneEnv, ...settings }, maxBuffer: 2 ** 26 });
  return out;
}

const both = async (name, folder) => ({
  phone: await build(`${name}-phone`, folder, 'android'),
  browser: await build(`${name}-browser`, folder, 'web'),
});

function once(make) {
  let made;
  return () => (made ??= make());
}

/** Each is built when it is first asked for. */
export const builds = {
  app: once(() => both('app', '.')),
  empty: once(() => both('empty', 'tools/bench/empty')),
  stage: once(() => build('stage', 'tools/bench/stage', 'web')),
  // The whole app, talking to the service that serves it.
  served: once(() =>
    build('served', '.', 'web', { EXPO_PUBLIC_API_URL: undefined, EXPO_PUBLIC_TEST_BUILD: '1' }),
  ),
};

/** Bytes of the code that every start loads. */
export function startBundle(out) {
  const [entry] = readdirSync(out, { recursive: true }).filter((file) => /entry-\w+\.(js|hbc)$/.test(file));
  const code = readFileSync(`${out}/${entry}`);
  return { plain: code.length, gzip: gzipSync(code).length };
}
