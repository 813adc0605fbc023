import { execFileSync, spawn, spawnSync } from 'node:child_process';
import { once } from 'node:events';
import { existsSync, lstatSync, mkdirSync, readFileSync, statSync, writeFileSync } from 'node:fs';
import { fileURLToPath } from 'node:url';

export const root = fileURLToPath(new URL('..', import.meta.url));

const changed = (file) => (existsSync(file) ? statSync(file).mtimeMs : 0);

/** Installs the packages when the lock file is newer than what is there. */
export function installPackages() {
  // A link to another checkout's packages: to install would delete them there.
  if (lstatSync(`${root}node_modules`, { throwIfNoEntry: false })?.isSymbolicLink()) return;
  if (changed(`${root}node_modules/.package-lock.json`) >= changed(`${root}package-lock.json`)) return;
  console.log('Installing packages …');
  execFileSync('npm', ['ci', '--no-fund', '--no-audit'], { cwd: root, stdio: 'inherit' });
}

/** Writes the types of the routes, without which any text would pass for a path. */
export function writeRouteTypes() {
  const env = { ...process.env, EXPO_NO_TELEMETRY: '1', EXPO_OFFLINE: '1' };
  execFileSync('npx', ['expo', 'customize', 'tsconfig.json'], { cwd: root, env, stdio: 'ignore' });
}

/** Without a window of its own it runs the journeys in less than half the time. */
const SHELL = 'chromium-headless-shell';
const BROWSERS = [SHELL, 'chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable'];

const onPath = (name) => spawnSync('sh', ['-c', `command -v ${name}`], { encoding: 'utf8' }).stdout.trim();

/** The path of a Chromium; CHROMIUM names one, else it is looked for and, on Debian as root, installed. */
export async function findBrowser() {
  if (process.env.CHROMIUM) return process.env.CHROMIUM;
  if (!onPath(SHELL) && process.getuid?.() === 0 && onPath('apt-get')) {
    console.log('Installing Chromium …');
    const install = 'apt-get install -y -qq';
    // One command, so that it goes on while packages are installed.
    const command = `apt-get update -qq; ${install} ${SHELL} || ${install} chromium`;
    const env = { ...process.env, DEBIAN_FRONTEND: 'noninteractive' };
    await once(spawn('sh', ['-c', command], { stdio: ['ignore', 'ignore', 'inherit'], env }), 'exit');
  }
  const browser = BROWSERS.map(onPath).find(Boolean);
  if (!browser) throw new Error('The journeys need Chromium: install it, or name its path in CHROMIUM.');
  return browser;
}

/** What journeys run against: an app that finds its service where its page comes from. */
export const browserBuild = (folder, ...flags) => ({
  // Smaller names would take as long as all the rest.
  command: ['expo', 'export', '-p', 'web', '--no-minify', '--output-dir', folder, ...flags],
  env: { EXPO_NO_TELEMETRY: '1', EXPO_OFFLINE: '1', CI: '1', EXPO_PUBLIC_TEST_BUILD: '1' },
});

const PORTS = `${root}.data/ports.json`;

/** Where `npm start` runs its two halves, for the commands that join it. */
export function notePorts(ports) {
  mkdirSync(`${root}.data`, { recursive: true });
  writeFileSync(PORTS, JSON.stringify({ ...ports, pid: process.pid }));
}

/** Null when nothing runs. */
export function runningPorts() {
  try {
    const ports = JSON.parse(readFileSync(PORTS, 'utf8'));
    process.kill(ports.pid, 0);
    return ports;
  } catch {
    return null;
  }
}
