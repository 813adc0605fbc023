// node tools/android-project.mjs: makes the Android project outside the checkout and fails when the app would ask
// for a permission that app.config.ts doesn't name, as libraries bring theirs without a word, or when the project
// lacks what the app needs of it.
import { execFileSync } from 'node:child_process';
import { cpSync, existsSync, mkdtempSync, readFileSync, rmSync, symlinkSync } from 'node:fs';
import { createRequire } from 'node:module';
import { tmpdir } from 'node:os';
import { join } from 'node:path';

// A package that was installed by itself comes without its change.
import './patch-libraries.mjs';
import { root } from './prepare.mjs';

const PARTS = ['app.config.ts', 'package.json', 'tsconfig.json', 'react-native.config.js', 'assets', 'tools'];
const MANIFEST = 'src/main/AndroidManifest.xml';
const env = { ...process.env, EXPO_NO_TELEMETRY: '1', EXPO_OFFLINE: '1', CI: '1' };
const npx = (command, cwd = root) => execFileSync('npx', command, { cwd, env, encoding: 'utf8' });

function makeProject() {
  const folder = mkdtempSync(join(tmpdir(), 'quorel-android-'));
  try {
    for (const part of PARTS) cpSync(join(root, part), join(folder, part), { recursive: true });
    symlinkSync(join(root, 'node_modules'), join(folder, 'node_modules'));
    npx(['expo', 'prebuild', '--platform', 'android', '--no-install'], folder);
    const read = (path) => readFileSync(join(folder, 'android', path), 'utf8');
    return {
      manifest: read(`app/${MANIFEST}`),
      activity: read('app/src/main/java/app/quorel/MainActivity.kt'),
      build: read('build.gradle'),
      properties: read('gradle.properties'),
    };
  } finally {
    rmSync(folder, { recursive: true, force: true });
  }
}

function libraryManifests() {
  const { modules } = JSON.parse(npx(['expo-modules-autolinking', 'resolve', '-p', 'android', '--json']));
  const { dependencies } = JSON.parse(
    npx(['expo-modules-autolinking', 'react-native-config', '-p', 'android', '--json']),
  );
  const folders = [
    ...modules.flatMap(({ projects }) => projects.map(({ sourceDir }) => sourceDir)),
    ...Object.values(dependencies).map(({ platforms }) => platforms.android?.sourceDir),
  ];
  const files = folders.filter(Boolean).map((folder) => join(folder, MANIFEST));
  return files.filter(existsSync).map((file) => readFileSync(file, 'utf8'));
}

function asked(manifest) {
  const tags = manifest.match(/<uses-permission[^>]*>/g) ?? [];
  const names = (list) => list.map((tag) => /android:name="([^"]+)"/.exec(tag)[1]);
  const removed = tags.filter((tag) => tag.includes('tools:node="remove"'));
  return { kept: names(tags.filter((tag) => !removed.includes(tag))), removed: names(removed) };
}

const library = (path) => readFileSync(join(root, 'node_modules', path), 'utf8');
const found = (text, pattern) => pattern.exec(text)?.[1] ?? 'none';

/** The compiler has to read what the camera library was built with, and Expo's modules have to know it. */
function compilerProblem({ build, properties }) {
  const ours = found(build, /kotlin-gradle-plugin:([\d.]+)/);
  const cameras = found(
    library('react-native-vision-camera/android/gradle.properties'),
    /kotlinVersion=(.+)/,
  );
  const plugin = 'expo-modules-autolinking/android/expo-gradle-plugin/expo-autolinking-plugin';
  const known = library(`${plugin}/src/main/kotlin/expo/modules/plugin/KSPLookup.kt`).includes(
    `"${ours}" to`,
  );
  const fits = known && ours.localeCompare(cameras, 'en', { numeric: true }) >= 0;
  if (fits && found(properties, /^android\.kotlinVersion=(.+)$/m) === ours) return null;
  return `Kotlin is ${ours}; the camera library was built with ${cameras}, and Expo must know it too.`;
}

const { getConfig } = createRequire(import.meta.url)('expo/config');
const named = getConfig(root, { skipPlugins: true }).exp.android.permissions;
const made = makeProject();
const project = asked(made.manifest);
const all = new Set([...project.kept, ...libraryManifests().flatMap((manifest) => asked(manifest).kept)]);
const unnamed = [...all].filter(
  (name) => !project.removed.includes(name) && !named.includes(name.replace('android.permission.', '')),
);
const problems = [
  ...unnamed.map((name) => `${name} is asked for, and app.config.ts doesn't name it.`),
  compilerProblem(made),
  !/bgactions\.\S+ android:foregroundServiceType="microphone\|camera"/.test(made.manifest) &&
    "The call's service has no type: Android 14 ends the app for that.",
  !/savedInstanceState != null\b.*setIntent\(.*super\.onCreate/s.test(made.activity) &&
    'A screen that Android brings back would open its first notice or link again.',
].filter(Boolean);
for (const problem of problems) console.log(problem);
process.exit(problems.length ? 1 : 0);
