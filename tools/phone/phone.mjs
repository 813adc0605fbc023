// Starts the Android bundle as a phone does: the real React Native, with the native half played by this folder.
import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import vm from 'node:vm';

import { root } from '../prepare.mjs';
import { handOn } from './hand.mjs';
import { createHost } from './host.mjs';
import { readSpecs } from './native-specs.mjs';
import { propChecker } from './props.mjs';

const here = join(root, 'tools/phone');
const packageFile = (name, file) => JSON.parse(readFileSync(join(root, 'node_modules', name, file), 'utf8'));
const version = (name) => packageFile(name, 'package.json').version;
const flags = (name) => packageFile(name, 'src/featureFlags/staticFlags.json');

const [major, minor, patch] = version('react-native').split('.').map(Number);
const specsFile = process.env.PHONE_SPECS;
const { turbo, expo, app } = specsFile ? JSON.parse(readFileSync(specsFile, 'utf8')) : readSpecs();

export function startPhone({
  bundle,
  api,
  locale = 'fa-IR',
  scheme = 'light',
  stores = {},
  secrets = {},
  link,
  tap = null,
  size = { width: 392, height: 850 },
  absent = [],
  prepare,
}) {
  const verbose = Boolean(process.env.VERBOSE);
  const faults = [];
  const lines = [];
  const log = (kind, text) => {
    lines.push(`${kind}: ${text}`);
    if (verbose) console.log(`  [${kind}] ${String(text).slice(0, 600)}`);
  };
  const fault = (kind, error) => {
    const stack = typeof error?.stack === 'string' ? error.stack : '';
    faults.push({ kind, message: String(error?.message ?? error), stack });
    if (verbose)
      console.log(`!! ${kind}: ${error?.message ?? error}\n${stack.split('\n').slice(0, 12).join('\n')}`);
  };

  const node = createHost(size, log);
  const context = vm.createContext({}, { name: 'app' });
  const uiContext = vm.createContext({}, { name: 'interface thread' });
  const load = (file) =>
    vm.runInContext(readFileSync(join(here, file), 'utf8'), context, { filename: join(here, file) });
  const tools = `({
    global: globalThis, Error, object: () => ({}), array: (items) => Array.from(items),
    record: (value) => Object.assign({}, value), copy: (value) => JSON.parse(JSON.stringify(value)),
  })`;
  const rn = vm.runInContext(tools, context);
  const ui = vm.runInContext(tools, uiContext);
  // What Hermes has beyond the language, and what of the language it lacks.
  context.TextEncoder = TextEncoder;
  context.skippedMs = node.skipped;
  vm.runInContext('{ const now = Date.now; Date.now = () => now() + skippedMs(); }', context);
  context.process = { env: { EXPO_PUBLIC_API_URL: api } };
  vm.runInContext(
    `delete globalThis.WebAssembly; delete globalThis.SharedArrayBuffer; delete globalThis.Atomics;
    delete globalThis.FinalizationRegistry; delete Array.prototype.toSorted; delete Array.fromAsync;
    delete Object.groupBy; delete Map.groupBy; delete Promise.withResolvers;
    for (const name of Object.getOwnPropertyNames(Intl))
      if (!['Collator', 'DateTimeFormat', 'NumberFormat', 'getCanonicalLocales'].includes(name)) delete Intl[name];`,
    context,
  );
  ui.evaluate = (code, url) => vm.runInContext(code, uiContext, { filename: url });

  let rejected = () => {};
  const AppPromise = vm.runInContext('Promise', context);
  const onRejection = (reason, promise) => {
    if (!(promise instanceof AppPromise)) return;
    fault('unhandled rejection', reason);
    rejected(0, reason);
  };
  node.rejections = (fn) => void (rejected = fn);
  process.on('unhandledRejection', onRejection);

  const checkProps = propChecker(turbo.views, fault);
  const phone = {
    locale,
    scheme,
    /** What has started the screen: a link, or the tap on a notice. */
    link,
    tap,
    reducedMotion: false,
    appState: 'active',
    /** What the native half does when the app leaves or comes back, before the JavaScript hears of it. */
    onAppState: [],
    stores,
    secrets,
    fault,
    photos: [],
    gestures: new Map(),
    versions: {
      worklets: version('react-native-worklets'),
      reanimated: version('react-native-reanimated'),
      nitro: version('react-native-nitro-modules'),
    },
    workletFlags: flags('react-native-worklets'),
    reanimatedFlags: flags('react-native-reanimated'),
    say: (kind, value) => log(kind, typeof value === 'string' ? value : JSON.stringify(value)),
    log(text, level) {
      log(['debug', 'log', 'warn', 'error'][level] ?? 'log', text);
      if (level >= 2) faults.push({ kind: level === 2 ? 'warning' : 'error', message: text, stack: '' });
    },
    guarded(fn) {
      try {
        fn();
      } catch (error) {
        const handler = rn.global.ErrorUtils;
        fault('thrown', error);
        if (handler) handler.reportFatalError(error);
      }
    },
    checkView: (name, props) => props && checkProps(name, props),
    drawn(tag, view) {
      if (view.name === 'RNCSafeAreaProvider')
        phone.views.emit(tag, 'topInsetsChange', {
          insets: { top: 24, right: 0, bottom: 24, left: 0 },
          frame: { x: 0, y: 0, ...size },
        });
    },
  };
  phone.views = load('engine/views.js')(node, phone);
  phone.viewOf = phone.views.viewOf;
  phone.bindView = phone.views.bindView;
  phone.patch = (tag, props) => {
    checkProps(`${phone.views.current.get(tag)?.name} (animated)`, props);
    phone.views.patch(tag, props);
  };
  phone.command = phone.views.command;
  phone.measure = (tag) => {
    const { x, y, width, height } = phone.views.placeOf(tag);
    return { x: 0, y: 0, width, height, pageX: x, pageY: y };
  };
  phone.all = (test) => [...phone.views.current.values()].filter(test);
  const worklets = load('engine/worklets.js')(node, rn, ui, phone);
  const specs = vm.runInContext(
    '(text) => JSON.parse(text)',
    context,
  )(
    JSON.stringify({
      turbo,
      expo,
      size,
      app,
      absent,
      reactNative: { major, minor, patch, prerelease: null },
    }),
  );
  const natives = readdirSync(join(here, 'natives')).map((file) => load(`natives/${file}`));
  const native = load('engine/modules.js')(node, phone, specs, worklets, natives);
  rn.global.nativeRuntimeScheduler = load('engine/scheduler.js')(node, phone);

  prepare?.(native, phone, rn);
  const code = readFileSync(bundle, 'utf8');
  phone.guarded(() => vm.runInContext(code, context, { filename: 'app.js' }));
  let surface = 1;
  const start = () =>
    phone.guarded(() => {
      const params = rn.record({ rootTag: surface, initialProps: rn.object(), fabric: true });
      rn.global.RN$AppRegistry.runApplication('main', params, 1);
    });
  start();

  return {
    ...handOn(phone, native, rn, code),
    faults,
    /** Everything that the native half was told, a line each. */
    lines,
    skip: node.skip,
    /** The system makes a new activity and then ends the old one, while the JavaScript lives on. */
    async restart() {
      const old = surface;
      surface += 10;
      // It comes with what started the old one, and MainActivity empties that: see app.config.ts.
      phone.link = undefined;
      start();
      await new Promise((done) => setTimeout(done, 400));
      phone.guarded(() => rn.global.RN$stopSurface(old));
      phone.views.roots.delete(old);
    },
    stop() {
      process.off('unhandledRejection', onRejection);
      node.stop();
    },
  };
}
