import assert from 'node:assert/strict';

import { control, journey, signedIn } from '../journey.mjs';

journey('the search lands on a look; the language and the pause are changed', async (start) => {
  const phone = start(await signedIn({}, 'fa'));
  await phone.see('tab-home');
  phone.go('/settings');
  await phone.still('settings-search');
  phone.keyboard(300);
  await phone.type('settings-search', 'night');
  await phone.press('settings-result-appearance.dark');
  phone.keyboard(0);
  await phone.see('settings-focus-dark');
  await phone.press('appearance-dark');
  await phone.until('the dark scheme', () => phone.lines.includes('appearance: dark'));
  phone.back();
  await phone.gone('appearance');
  await phone.press('settings-search-clear');

  await phone.press('settings-language');
  await phone.press('language-en');
  await phone.read(/Language changed/);
  phone.back();
  await phone.gone('language-setting');

  await phone.press('settings-delete');
  await phone.press('delete-pause');
  await phone.until('the pause', () => phone.find('pause-switch')?.props.accessibilityState.checked);
});

journey('log out amid an upload leaves only the phone’s own preferences', async (start) => {
  const state = await signedIn({ verified: true, firstName: 'Sara' });
  const { memberId, phone: number } = state.account;
  const ben = await control('/accounts', { verified: true, gender: 'man', firstName: 'Benyamin' });
  const { threadId } = await control('/threads', { members: [memberId, ben.memberId], messages: ['Hi'] });
  await control('/faults', { path: `/chat/threads/${threadId}/messages/image`, failure: 'stall' });
  await control('/faults', {
    path: `/chat/threads/${threadId}/messages`,
    method: 'POST',
    failure: 'drop',
    times: 99,
  });
  const phone = start(state);
  const { stores, secrets, files } = phone.phone;
  const picked = 'file:///cache/ImagePicker/1.jpg';
  for (const uri of [picked, 'file:///cache/Audio/1.m4a', 'file:///cache/VisionCamera_1.jpg']) files.add(uri);

  await phone.press(`j5-row-${threadId}`);
  await phone.type('j5-input', 'Never sent');
  await phone.press('j5-send');
  phone.photos([{ uri: picked, width: 3000, height: 4000 }]);
  await phone.press('j5-attach');
  await phone.press('j5-attach-gallery');
  await phone.press('j5-preview-send');
  await phone.until('the kept copy', () => files.size === 4);
  await phone.until('the kept words', () => JSON.stringify(stores).includes('Never sent'));

  phone.go('/settings');
  await phone.press('settings-quick');
  await phone.press('quick-switch');
  await phone.until('the lock', () => phone.find('quick-switch').props.accessibilityState.checked);
  phone.back();
  await phone.gone('quick-sign-in');
  await phone.press('settings-logout');
  await phone.press('logout-confirm');
  await phone.see('welcome');
  for (const screen of ['settings', 'tab-home']) await phone.gone(screen);
  await phone.until('the end of the files', () => files.size === 0);
  await phone.wait(500);

  const { 'prefs.v1': prefs, ...device } = stores['quorel.device'];
  const { lang, quickSignIn, quickSignInFor } = JSON.parse(prefs);
  assert.deepEqual([lang, quickSignIn, quickSignInFor], ['en', true, memberId]);
  const hers = new RegExp(`Sara|Benyamin|Never sent|${memberId}|${threadId}|${number.slice(-7)}`);
  assert.doesNotMatch(JSON.stringify(device) + phone.tree(), hers);
  assert.deepEqual([stores['quorel.account'], stores['quorel.kept'], secrets].flatMap(Object.keys), []);
  for (const cache of ['clearMemoryCache', 'clearDiskCache'])
    assert.ok(
      phone.lines.some((line) => line.includes(cache)),
      cache,
    );
  const cached = phone.module('src/core/query-client.ts').queryClient.getQueryCache().getAll();
  assert.doesNotMatch(JSON.stringify(cached.map(({ state }) => state.data)), hers);
  assert.equal(phone.module('src/core/chat/outbox.ts').outbox.all().length, 0);
  assert.deepEqual(await control('/tokens', { memberId, action: 'expire' }), { sessions: 0 });
});
