import assert from 'node:assert/strict';
import { test } from 'node:test';

import { createClient } from '../../service/client.ts';
import { startService } from '../../service/server.ts';
import { startPhone } from './phone.mjs';

// Warnings of the libraries themselves.
const KNOWN = [
  /getViewManagerConfig\('getConstants'\)/,
  /Reduced motion setting is overwritten/,
  /InteractionManager has been deprecated/,
];

let client;

/** What a test can do with the service of its journey. */
export const control = (...request) => client.control(...request);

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

async function complaintsOf(walk) {
  const { url, stop } = await startService({ port: 0, quiet: true });
  client = createClient(url);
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
  await stop();
  return [...new Set(problems)].map((problem) => problem.split('\n').slice(0, 12).join('\n')).join('\n\n');
}

/**
 * `walk` gets a function that starts a phone. Whatever a phone complains of on the way fails the journey.
 * Like those in the browser, a journey gets a second try, which is told.
 */
export const journey = (title, walk) =>
  test(title, async () => {
    const first = await complaintsOf(walk);
    if (!first) return;
    const second = await complaintsOf(walk);
    assert.ok(!second, second);
    console.log(`${first}\n${title}: flaky`);
  });
