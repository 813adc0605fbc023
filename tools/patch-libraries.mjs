// Runs after every `npm ci`: changes what a library gets wrong for this app, and fails when it no longer says that.
import { readFileSync, rmSync, writeFileSync } from 'node:fs';

import { root } from './prepare.mjs';

const PATCHES = [
  {
    // When Android has ended the app during a call, it would start the call's service again from the background.
    // Since Android 14 that ends the app once more, with a message.
    file: 'react-native-background-actions/android/src/main/java/com/asterinet/react/bgactions/RNBackgroundActionsTask.java',
    from: '        return super.onStartCommand(intent, flags, startId);',
    to: '        super.onStartCommand(intent, flags, startId);\n        return START_NOT_STICKY;',
  },
];

for (const { file, from, to } of PATCHES) {
  const path = `${root}node_modules/${file}`;
  const text = readFileSync(path, 'utf8');
  if (text.includes(to)) continue;
  if (!text.includes(from)) throw new Error(`${file} has changed: see tools/patch-libraries.mjs`);
  // A new file: other checkouts may hold the old one by a hard link.
  rmSync(path);
  writeFileSync(path, text.replace(from, to));
}
