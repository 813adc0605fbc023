import assert from 'node:assert/strict';
import { after, test } from 'node:test';

import { createClient } from '../../service/client.ts';
import { startService } from '../../service/server.ts';
import { startPhone } from './phone.mjs';

// Warnings of the libraries themselves.
const KNOWN = [
  /getViewManagerConfig\('getConstants'\)/,
  /Reduced motion setting is overwritten/,
  /InteractionManager has been deprecated/,
];

const { url, stop } = await startService({ port: 0, quiet: true });
after(stop);

export const { control } = createClient(url);

/** What a phone holds whose member is signed in; `wish` is that of /control/accounts. */
export async function signedIn(wish = {}, lang = 'en') {
  const account = await control('/accounts', wish);
  return {
    account,
    stores: {
      'quorel.device': {
        'prefs.v1': JSON.stringify({ lang }),
        'j4.locationSheetShown': true,
        'perm.once.notifications.home': true,
      },
    },
    secrets: { 'quorel.refreshToken': account.refreshToken },
  };
}

/** `walk` gets a function that starts a phone. Whatever a phone complains of on the way fails the journey. */
export const journey = (title, walk) =>
  test(title, async () => {
    const phones = [];
    const problems = [];
    const start = (options) => {
      phones.push(startPhone({ bundle: process.env.PHONE_BUNDLE, api: `${url}/v1`, ...options }));
      return phones.at(-1);
    };
    await walk(start).catch((error) => problems.push(error.stack));
    for (const phone of phones) {
      phone.stop();
      for (const { kind, message, stack } of phone.faults)
        if (!KNOWN.some((known) => known.test(message))) problems.push(`${kind}: ${message}\n${stack}`);
    }
    const told = [...new Set(problems)].map((problem) => problem.split('\n').slice(0, 12).join('\n'));
    assert.ok(!told.length, told.join('\n\n'));
  });
