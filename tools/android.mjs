// npm run android: builds the development app, puts it on a connected phone and joins it to the running `npm start`.
import { spawnSync } from 'node:child_process';
import { existsSync } from 'node:fs';

import { root, runningPorts } from './prepare.mjs';

const said = (command, ...args) => {
  const { stdout, stderr, status } = spawnSync(command, args, { encoding: 'utf8' });
  return status === 0 ? stdout + stderr : '';
};

const sdk = process.env.ANDROID_HOME ?? process.env.ANDROID_SDK_ROOT ?? '';
const adb = existsSync(`${sdk}/platform-tools/adb`) ? `${sdk}/platform-tools/adb` : 'adb';
const phones = said(adb, 'devices').match(/^\S+\tdevice$/gm) ?? [];
const ports = runningPorts();

const missing = [
  !ports && 'the app and its service: run `npm start` in another terminal',
  !/version "17\./.test(said('java', '-version')) && 'JDK 17: `java -version` must name it',
  !existsSync(`${sdk}/platform-tools`) && 'the Android SDK: name its folder in ANDROID_HOME',
  phones.length !== 1 && `one phone with USB debugging: \`adb devices\` shows ${phones.length}`,
].filter(Boolean);

if (missing.length) {
  console.log(`Still missing:\n- ${missing.join('\n- ')}`);
  process.exit(1);
}

// The phone then finds both under its own "localhost".
for (const port of [ports.service, ports.app]) said(adb, 'reverse', `tcp:${port}`, `tcp:${port}`);
const build = ['expo', 'run:android', '--no-bundler', '--port', String(ports.app)];
process.exit(spawnSync('npx', build, { cwd: root, stdio: 'inherit' }).status ?? 1);
