// node tools/stand-ins.mjs <folder>: fails when that build holds the recorded faces or the drawn one.
// Liveness is judged on the phone alone: a build for members must have nothing that could pass it.
import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';

import { root } from './prepare.mjs';

/** For each module a text that it alone holds and that outlives minifying. */
const MARKS = {
  'src/platform/rehearsal/face-traces.ts': 'turn-incomplete',
  'src/platform/rehearsal/drawn-face.ts': '#8FA9B8',
  'src/nearby/live/map-page.ts': 'map/made-up',
};

const folder = process.argv[2];
const bundles = readdirSync(folder, { recursive: true })
  .filter((name) => /\.(js|hbc)$/.test(name))
  .map((name) => readFileSync(join(folder, name)));

const faults = bundles.length ? [] : [`${folder} holds no bundle`];
for (const [module, mark] of Object.entries(MARKS)) {
  if (!readFileSync(join(root, module)).includes(mark)) faults.push(`${module} has lost its mark "${mark}"`);
  if (bundles.some((bundle) => bundle.includes(mark))) faults.push(`${folder} holds ${module}`);
}
for (const fault of faults) console.log(fault);
process.exit(faults.length ? 1 : 0);
