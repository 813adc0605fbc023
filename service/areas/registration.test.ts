import { expect, test } from 'vitest';

import { client, upload } from '../test-service';

/** A new account, and its requests. */
async function newcomer(step = 'agreements') {
  const { accessToken } = await client.control('/accounts', { step, photos: 0 });
  return (method: string, path: string, body?: unknown) => client.api(method, path, body, accessToken);
}

const agreements = { termsVersion: '2025-03', privacyVersion: '2025-03', marketingOptIn: false };
const basics = { firstName: ' نسیم ', gender: 'woman', showMe: 'man', cityId: 1 };

test('the steps are taken in order, up to a greeted member', async () => {
  const { accessToken } = await client.control('/accounts', { step: 'agreements' });
  const inviter = await client.control('/accounts', {});
  const ask = (method: string, path: string, body?: unknown) => client.api(method, path, body, accessToken);

  expect((await ask('PUT', '/registration/basics', basics)).body.code).toBe('legal_consent_required');
  const outdated = await ask('PUT', '/registration/agreements', { ...agreements, termsVersion: '2020' });
  expect(outdated.body.code).toBe('legal_consent_required');
  expect((await ask('PUT', '/registration/agreements', agreements)).body.step).toBe('birth_date');
  expect((await ask('PUT', '/registration/basics', basics)).body.code).toBe('step_required');

  const born = await ask('PUT', '/registration/birth-date', {
    calendar: 'jalali',
    year: 1375,
    month: 7,
    day: 15,
  });
  expect(born.body).toMatchObject({ step: 'basics', birthDate: '1996-10-06' });
  expect((await ask('PUT', '/registration/basics', basics)).body.registration.step).toBe('photo');
  expect((await ask('PUT', '/registration/photos', {})).body.code).toBe('step_required');

  const applied = await ask('POST', '/referrals/apply', { code: inviter.referralCode });
  expect(applied.body).toEqual({ state: 'ATTRIBUTED', registrationComplete: false });

  expect((await upload(accessToken, [0x3c, 0x73, 0x76, 0x67])).body.code).toBe('unsupported_media');
  expect((await upload(accessToken, new Uint8Array(13 * 2 ** 20))).body.code).toBe('photo_too_large');
  const photo = await upload(accessToken, [0xff, 0xd8, 0xff, 0xe0, 1, 2, 3]);
  const picture = await fetch(photo.body.url);
  expect([...new Uint8Array(await picture.arrayBuffer())]).toEqual([0xff, 0xd8, 0xff, 0xe0, 1, 2, 3]);
  expect((await ask('PUT', '/registration/photos', {})).body.registration.step).toBe('done');

  const me = (await ask('GET', '/profile/me')).body;
  expect(me).toMatchObject({ profile: { first_name: 'نسیم' }, onboarding: { onboarded: true } });
  expect((await ask('GET', '/chat/unread')).body).toEqual({ total: 1 });
  expect((await ask('GET', '/me/referral')).body.applied.state).toBe('REWARDED');
  const earned = await client.api('GET', '/points', undefined, inviter.accessToken);
  expect(earned.body.available).toBe(10_000);
});

test('whoever is not yet 18 is gone with everything they entered', async () => {
  const eighteenYearsAgo = new Date();
  eighteenYearsAgo.setUTCFullYear(eighteenYearsAgo.getUTCFullYear() - 18);
  const bornOn = (offsetDays: number) => {
    const date = new Date(eighteenYearsAgo.getTime() + offsetDays * 86_400_000);
    return {
      calendar: 'gregorian',
      year: date.getUTCFullYear(),
      month: date.getUTCMonth() + 1,
      day: date.getUTCDate(),
    };
  };
  const adult = await newcomer('birth_date');
  expect((await adult('PUT', '/registration/birth-date', bornOn(-1))).body.step).toBe('basics');

  const minor = await newcomer('birth_date');
  expect((await minor('PUT', '/registration/birth-date', bornOn(2))).body.code).toBe('underage_removed');
  expect((await minor('GET', '/registration')).status).toBe(401);
});

test('a date that the calendar lacks is refused', async () => {
  const ask = await newcomer('birth_date');
  const leapDay = { calendar: 'jalali', month: 12, day: 30 };
  const bad = await ask('PUT', '/registration/birth-date', { ...leapDay, year: 1374 });
  expect(bad.body.code).toBe('invalid_birthdate');
  expect((await ask('PUT', '/registration/birth-date', { ...leapDay, year: 1375 })).body.birthDate).toBe(
    '1997-03-20',
  );
});
