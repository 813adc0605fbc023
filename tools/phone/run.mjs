// npm run phone [name …]: builds the Android bundle and walks the journeys of that name, or all, without a phone.
import { spawnSync } from 'node:child_process';
import { readdirSync, writeFileSync } from 'node:fs';

import { installPackages, root } from '../prepare.mjs';
import { readSpecs } from './native-specs.mjs';

installPackages();

const BUNDLE = `${root}dist/phone/app.js`;
const SPECS = `${root}dist/phone/specs.json`;
const JOURNEYS = 'tools/phone/journeys';

function run(command, args, env) {
  const options = { cwd: root, stdio: 'inherit', env: { ...process.env, ...env } };
  const { status } = spawnSync(`${root}node_modules/.bin/${command}`, args, options);
  if (status !== 0) process.exit(1);
}

const build =
  'export:embed --platform android --dev true --minify false --entry-file node_modules/expo-router/entry.js';
run('expo', [...build.split(' '), '--bundle-output', BUNDLE], {
  EXPO_NO_TELEMETRY: '1',
  EXPO_OFFLINE: '1',
  CI: '1',
});

writeFileSync(SPECS, JSON.stringify(readSpecs()));

const asked = process.argv.slice(2).map((name) => `${name}.mjs`);
const files = (asked.length ? asked : readdirSync(`${root}${JOURNEYS}`)).map((file) => `${JOURNEYS}/${file}`);
run(
  'tsx',
  [
    '--test',
    '--test-force-exit',
    '--test-timeout=240000',
    '--test-concurrency=5',
    '--test-reporter=spec',
    ...files,
  ],
  { PHONE_BUNDLE: BUNDLE, PHONE_SPECS: SPECS },
);
