import { execFile } from 'node:child_process';
import { readFileSync, writeFileSync } from 'node:fs';
import { promisify } from 'node:util';

import { startPhone } from '../phone/phone.mjs';
import { root } from '../prepare.mjs';
import { phoneEnv } from './builds.mjs';

const BUNDLE = `${root}dist/bench/modules.js`;

/** Put between the bundler's own lines and the modules: each says when it runs. */
const COUNTER = `
{ const define = __d; globalThis.ran = 0;
  globalThis.__d = (make, ...rest) => define(function (...given) { ran += 1; return make.apply(this, given); }, ...rest); }
`;

/** How many modules the phone runs before the app draws its splash. */
export async function modulesBeforeSplash() {
  const build = `expo export:embed --platform android --dev false --minify false --bundle-output ${BUNDLE}`;
  const entry = ['--entry-file', 'node_modules/expo-router/entry.js'];
  await promisify(execFile)('npx', [...build.split(' '), ...entry], { cwd: root, env: phoneEnv });
  const code = readFileSync(BUNDLE, 'utf8');
  const first = code.indexOf('\n__d(');
  writeFileSync(BUNDLE, code.slice(0, first) + COUNTER + code.slice(first));

  let before;
  const phone = startPhone({
    bundle: BUNDLE,
    api: phoneEnv.EXPO_PUBLIC_API_URL,
    prepare(_native, { views, all }, { global }) {
      const { completeRoot } = views.manager;
      views.manager.completeRoot = (...tree) => {
        completeRoot(...tree);
        if (all((view) => view.props.testID === 'splash').length) before ??= global.ran;
      };
    },
  });
  await phone.until('the splash', () => before);
  phone.stop();
  return before;
}
