// npm start: the local service and the app in a browser, on free ports.
import { spawn } from 'node:child_process';
import { createServer } from 'node:net';

import { installPackages, notePorts, root } from './prepare.mjs';

installPackages();

async function freePort(wanted) {
  const free = await new Promise((resolve) => {
    const probe = createServer();
    probe.once('error', () => resolve(false));
    probe.listen(wanted, () => probe.close(() => resolve(true)));
  });
  return free ? wanted : freePort(wanted + 1);
}

const servicePort = await freePort(4100);
const appPort = await freePort(8081);
const children = [];

function run(name, args, options = {}) {
  const child = spawn(`${root}node_modules/.bin/${name}`, args, { cwd: root, ...options });
  children.push(child);
  child.once('exit', (code) => stop(code ?? 1));
  return child;
}

function stop(code) {
  for (const child of children) child.kill();
  process.exit(code);
}
process.once('SIGINT', () => stop(0));
process.once('SIGTERM', () => stop(0));

notePorts({ service: servicePort, app: appPort });
run('tsx', ['service/main.ts', '--port', String(servicePort), '--data', '.data/service.json'], {
  stdio: ['ignore', 'inherit', 'inherit'],
});
const app = run('expo', ['start', '--web', '--localhost', '--port', String(appPort)], {
  stdio: ['ignore', 'pipe', 'inherit'],
  env: {
    ...process.env,
    BROWSER: 'none',
    EXPO_NO_TELEMETRY: '1',
    EXPO_NO_DEPENDENCY_VALIDATION: '1',
    EXPO_PUBLIC_API_URL: `http://localhost:${servicePort}/v1`,
  },
});
app.stdout.on('data', (text) => process.env.VERBOSE && process.stdout.write(text));

const address = `http://localhost:${appPort}`;
console.log('Building the app; the first time that takes about a minute …');
await bundleBuilt();
console.log(
  `\n  Quorel runs at ${address}\n  One-time codes appear here. Components: ${address}/dev/foundations\n`,
);

/** The page answers long before its script does, which is built when first asked for. */
async function bundleBuilt() {
  const pause = () => new Promise((resolve) => setTimeout(resolve, 300));
  // Without an answer it asks again: a request gives up after five minutes, a slow machine's first build takes longer.
  const read = (path) =>
    fetch(address + path)
      .then((answer) => (answer.ok ? answer.text() : null))
      .catch(() => pause().then(() => read(path)));
  let page;
  while (!(page = await read('/'))) await pause();
  const script = /<script src="([^"]+)"/.exec(page)[1].replaceAll('&amp;', '&');
  if (await read(script)) return;
  console.error('The app could not be built. VERBOSE=1 npm start says why.');
  stop(1);
}
