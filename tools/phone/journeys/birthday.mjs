import assert from 'node:assert/strict';

import { control, journey, signedIn } from '../journey.mjs';

const TEHRAN_MS = 210 * 60_000;
const bornOn = (at) => `1996${new Date(at + TEHRAN_MS).toISOString().slice(4, 10)}`;

journey('the greeting waits for the end of a call, and the back button closes it for good', async (start) => {
  const hers = await signedIn({ verified: true, locale: 'en', birthDate: bornOn(Date.now()) });
  const his = await control('/accounts', { verified: true, gender: 'man' });
  const { memberId } = hers.account;
  const { threadId } = await control('/threads', { members: [memberId, his.memberId], messages: 20 });
  await control('/faults', { path: '/me/birthday', method: 'GET', delayMs: 4_000 });
  const phone = start(hers);
  await phone.see('tab-home');
  const call = await control(`/as/${his.memberId}`, { method: 'POST', path: '/calls', body: { threadId } });
  await phone.see('j5-call-accept');
  const read = () => control('/arrivals?path=/me/birthday');
  for (let n = 0; n < 200 && !(await read()).length; n++) await phone.wait(50);
  await phone.wait(1_500);
  assert.equal(phone.find('j8-birthday'), undefined);

  await control(`/as/${his.memberId}`, { method: 'POST', path: `/calls/${call.body.id}/end`, body: {} });
  await phone.gone('j5-call-screen');
  await phone.see('j8-birthday');
  const before = phone.lines.length;
  await phone.until('the cheer', () => phone.lines.slice(before).some((line) => /haptic/i.test(line)));

  phone.back();
  phone.back();
  await phone.gone('j8-birthday');
  await phone.see('tab-home');
  phone.appState('background');
  phone.appState('active');
  await phone.wait(2_000);
  assert.equal(phone.find('j8-birthday'), undefined);
  assert.equal((await control('/arrivals?path=/me/birthday/seen')).length, 1);
});

journey('a focus and five answers under the finger, in Persian', async (start) => {
  const state = await signedIn({ verified: true, gender: 'man', firstName: 'آرش' }, 'fa');
  const phone = start(state);
  await phone.see('tab-home');
  phone.go('/focus');
  await phone.press('j8-focus-job-law');
  await phone.press('j8-focus-month-2');
  await phone.read(/اردیبهشت.*رو اول می‌بینی/);
  await phone.press('j8-focus-save');
  await phone.gone('j8-focus');

  phone.go('/games');
  await phone.press('j8-hub-tot');
  for (const pick of ['tea', 'mountains', 'books', 'early', 'nature']) {
    await phone.press(`j8-tot-${pick}`);
    await phone.gone(`j8-tot-${pick}`);
  }
  await phone.press('j8-tot-face-0');
  await phone.see('person-photos');
});
