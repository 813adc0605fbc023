// node tools/compiler.mjs [files]: names the components and hooks that break a rule of React, or that the React
// Compiler leaves as they are: the build passes over them without a word.
import { readdirSync, readFileSync } from 'node:fs';
import { createRequire } from 'node:module';

import { root } from './prepare.mjs';

const { transformSync } = createRequire(import.meta.url)('@babel/core');

/** What the compiler can tell besides, as its lint rules do. */
const RULES = {
  validateNoImpureFunctionsInRender: true,
  validateNoJSXInTryStatements: true,
  validateNoSetStateInEffects: true,
  validateNoVoidUseMemo: true,
  validateStaticComponents: true,
};

const isSource = (file) => /\.tsx?$/.test(file) && !/\.test\.tsx?$|^i18n\/(en|fa)\//.test(file);

const sources = () =>
  readdirSync(`${root}src`, { recursive: true })
    .filter(isSource)
    .map((file) => `src/${file}`);

function findIn(file) {
  const code = readFileSync(root + file, 'utf8');
  if (!/\buse[A-Z]|<[A-Z]/.test(code)) return [];
  const found = new Set();
  const logEvent = (_, { kind, fnLoc, detail, reason }) => {
    if (!/Error|Skip/.test(kind)) return;
    const place = detail?.primaryLocation?.() ?? detail?.loc ?? fnLoc;
    found.add(`${file}:${place?.start?.line ?? 1} ${detail?.reason ?? reason ?? kind}`);
  };
  const options = { target: '19', panicThreshold: 'none', logger: { logEvent }, environment: RULES };
  transformSync(code, {
    filename: root + file,
    babelrc: false,
    configFile: false,
    code: false,
    parserOpts: { plugins: file.endsWith('x') ? ['typescript', 'jsx'] : ['typescript'] },
    plugins: [['babel-plugin-react-compiler', options]],
  });
  return [...found];
}

const named = process.argv.slice(2);
const found = (named.length ? named : sources()).flatMap(findIn);
for (const line of found) console.log(line);
process.exit(found.length ? 1 : 0);
