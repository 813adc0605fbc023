import { execFile } from 'node:child_process';
import { fileURLToPath } from 'node:url';
import { promisify } from 'node:util';

import { root } from '../prepare.mjs';
import { median } from './browser.mjs';

const RUNS = 9;
const run = promisify(execFile);
const script = fileURLToPath(new URL('search-run.ts', import.meta.url));

/** Each run is a process of its own: a member's first letter finds cold code as well. */
export async function searchFigures() {
  const runs = [];
  for (let i = 0; i < RUNS; i++) {
    const { stdout } = await run(`${root}node_modules/.bin/tsx`, [script], { cwd: root });
    runs.push(JSON.parse(stdout));
  }
  return runs[0].map((_, letter) => median(runs.map((times) => times[letter])));
}
