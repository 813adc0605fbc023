// npm run test:e2e [-- e2e/gates …]: builds the app for the browser and runs its journeys, or the named ones.
import { spawnSync } from 'node:child_process';

import { browserBuild, findBrowser, installPackages, root } from './prepare.mjs';

installPackages();
const run = ({ command, env }) => {
  const options = { cwd: root, stdio: 'inherit', env: { ...process.env, ...env } };
  const { status } = spawnSync('npx', command, options);
  if (status !== 0) process.exit(status ?? 1);
};

run(browserBuild('dist/web'));
run({ command: ['playwright', 'test', ...process.argv.slice(2)], env: { CHROMIUM: await findBrowser() } });
