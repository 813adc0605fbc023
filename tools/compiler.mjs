// node tools/compiler.mjs [files]: names the components and hooks that the React Compiler leaves as they are.
// The build passes over them without a word. Lint has a compiler of its own, which takes more than this one.
import { readdirSync, readFileSync } from 'node:fs';
import { createRequire } from 'node:module';

import { root } from './prepare.mjs';

const { transformSync } = createRequire(import.meta.url)('@babel/core');

const isSource = (file) => /\.tsx?$/.test(file) && !/\.test\.tsx?$|^i18n\/(en|fa)\//.test(file);

const sources = () =>
  readdirSync(`${root}src`, { recursive: true })
    .filter(isSource)
    .map((file) => `src/${file}`);

function skippedIn(file) {
  const code = readFileSync(root + file, 'utf8');
  if (!/\buse[A-Z]|<[A-Z]/.test(code)) return [];
  const skipped = new Map();
  const logEvent = (_, { kind, fnLoc, detail, reason }) => {
    if (!/Error|Skip/.test(kind)) return;
    const line = fnLoc?.start.line ?? 1;
    skipped.set(line, `${file}:${line} ${detail?.reason ?? detail?.options?.reason ?? reason ?? kind}`);
  };
  transformSync(code, {
    filename: root + file,
    babelrc: false,
    configFile: false,
    code: false,
    parserOpts: { plugins: file.endsWith('x') ? ['typescript', 'jsx'] : ['typescript'] },
    plugins: [
      ['babel-plugin-react-compiler', { target: '19', panicThreshold: 'none', logger: { logEvent } }],
    ],
  });
  return [...skipped.values()];
}

const named = process.argv.slice(2);
const skipped = (named.length ? named : sources()).flatMap(skippedIn);
for (const line of skipped) console.log(line);
process.exit(skipped.length ? 1 : 0);
