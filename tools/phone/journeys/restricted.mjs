import assert from 'node:assert/strict';

import { control, journey, signedIn } from '../journey.mjs';

journey('a restriction ends the call and holds the member, whom back leads out of the app', async (start) => {
  const hers = await signedIn({ verified: true, firstName: 'Ana' });
  const his = await signedIn({ verified: true, firstName: 'Ben', gender: 'man' });
  const members = [hers, his].map(({ account }) => account.memberId);
  const { threadId } = await control('/threads', { members, messages: 20 });
  const decide = (decision) => control(`/restrictions/${members[0]}`, { decision });
  const [ana, ben] = [start({ ...hers, size: { width: 360, height: 640 } }), start(his)];
  async function press(phone, id) {
    await phone.see(id);
    await phone.press(id);
  }
  async function allow(phone) {
    await phone.see('perm-microphone');
    await press(phone, 'perm-continue');
  }

  await ben.see('tab-home');
  await press(ana, `j5-row-${threadId}`);
  await press(ana, 'j5-call');
  await press(ana, 'j5-consent-call');
  await allow(ana);
  await press(ben, 'j5-call-accept');
  await allow(ben);
  await ana.read(/00:0\d/);
  await decide('suspend');
  await ana.see('restricted-held');
  await ben.gone('j5-call-screen');
  for (const { phone } of [ana, ben]) {
    const { devices, audio, service } = JSON.parse(JSON.stringify(phone.call));
    assert.deepEqual([devices, audio, service], [{}, null, null]);
  }

  // Back leaves what lies above, then the form, then the app; a swipe leads nowhere.
  const exits = () => ana.lines.filter((line) => line.startsWith('app: ')).length;
  await press(ana, 'restricted-help');
  await ana.still('help');
  ana.back();
  await ana.gone('help');
  await press(ana, 'restricted-appeal');
  await ana.type('appeal-message', 'That was not me');
  ana.keyboard(260);
  await ana.press('appeal-send');
  ana.keyboard(0);
  await ana.see('restricted-sent');
  await ana.drag('restricted-sent', 300, 0);
  assert.equal(exits(), 0);
  ana.back();
  await ana.until('the end of the app', () => exits() === 1);

  // It is opened again, and the answer comes while it lies in the background.
  ana.appState('background');
  await decide('reinstate');
  ana.appState('active');
  await press(ana, 'restricted-continue');
  await ana.see('tab-home');
  const body = { threadId, kind: 'voice' };
  await control(`/as/${members[1]}`, { method: 'POST', path: '/calls', body });
  await ana.see('j5-call-accept');
});

journey('a half-written appeal and its screenshot wait while Android ends the app', async (start) => {
  const state = await signedIn();
  const before = start(state);
  await before.see('tab-home');
  await control(`/restrictions/${state.account.memberId}`, { decision: 'suspend' });
  await before.press('restricted-appeal');
  await before.type('appeal-message', 'That was not me');
  before.photos([{ uri: 'content://media/1', width: 1080, height: 2400 }]);
  await before.press('screenshot');
  await before.see('screenshot-remove');
  before.stop();

  const phone = start(state);
  for (const file of before.phone.files) phone.phone.files.add(file);
  await phone.press('restricted-appeal');
  await phone.see('screenshot-remove');
  await phone.press('appeal-send');
  await phone.see('restricted-sent');
  const [{ appeal }] = await control(`/restrictions/${state.account.memberId}`);
  assert.equal(appeal.message, 'That was not me');
  assert.ok(appeal.picture);
});
