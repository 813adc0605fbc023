// node tools/permissions.mjs: makes the Android project outside the checkout and fails when the app would
// ask for a permission that app.config.ts doesn't name. Libraries bring theirs without a word.
import { execFileSync } from 'node:child_process';
import { cpSync, existsSync, mkdtempSync, readFileSync, rmSync, symlinkSync } from 'node:fs';
import { createRequire } from 'node:module';
import { tmpdir } from 'node:os';
import { join } from 'node:path';

import { root } from './prepare.mjs';

const PARTS = ['app.config.ts', 'package.json', 'tsconfig.json', 'react-native.config.js', 'assets', 'tools'];
const MANIFEST = 'src/main/AndroidManifest.xml';
const env = { ...process.env, EXPO_NO_TELEMETRY: '1', EXPO_OFFLINE: '1', CI: '1' };
const npx = (command, cwd = root) => execFileSync('npx', command, { cwd, env, encoding: 'utf8' });

function projectManifest() {
  const folder = mkdtempSync(join(tmpdir(), 'quorel-android-'));
  try {
    for (const part of PARTS) cpSync(join(root, part), join(folder, part), { recursive: true });
    symlinkSync(join(root, 'node_modules'), join(folder, 'node_modules'));
    npx(['expo', 'prebuild', '--platform', 'android', '--no-install'], folder);
    return readFileSync(join(folder, 'android/app', MANIFEST), 'utf8');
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

const { getConfig } = createRequire(import.meta.url)('expo/config');
const named = getConfig(root, { skipPlugins: true }).exp.android.permissions;
const project = asked(projectManifest());
const all = new Set([...project.kept, ...libraryManifests().flatMap((manifest) => asked(manifest).kept)]);
const unnamed = [...all].filter(
  (name) => !project.removed.includes(name) && !named.includes(name.replace('android.permission.', '')),
);
for (const name of unnamed) console.log(`${name} is asked for, and app.config.ts doesn't name it.`);
process.exit(unnamed.length ? 1 : 0);
