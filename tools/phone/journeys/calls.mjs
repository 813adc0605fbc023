import assert from 'node:assert/strict';

import { control, journey, signedIn } from '../journey.mjs';

journey('two phones ring, talk and give everything back', async (start) => {
  const hers = await signedIn({ verified: true, firstName: 'Ana' });
  const his = await signedIn({ verified: true, firstName: 'Ben', gender: 'man' }, 'fa');
  const members = [hers, his].map(({ account }) => account.memberId);
  const { threadId } = await control('/threads', { members, messages: 20 });
  const body = { screenshotProtect: true };
  await control(`/as/${members[1]}`, { method: 'PATCH', path: '/settings/privacy', body });
  const [ana, ben] = [start(hers), start(his)];
  const held = ({ phone }) => JSON.parse(JSON.stringify(phone.call));
  const comesTo = (phone, what, test) => phone.until(what, () => test(held(phone)));

  async function press(phone, id) {
    await phone.see(id);
    await phone.press(id);
  }
  async function allow(phone, device) {
    await phone.see(`perm-${device}`);
    await press(phone, 'perm-continue');
  }
  async function bothAtRest() {
    for (const phone of [ana, ben]) {
      await phone.gone('j5-call-screen');
      const { devices, audio, service, vibrating } = held(phone);
      assert.deepEqual([devices, audio, service, vibrating], [{}, null, null, false]);
    }
  }

  await press(ana, `j5-row-${threadId}`);
  await ben.see('tab-home');
  await press(ana, 'j5-call');
  await press(ana, 'j5-consent-call');
  await allow(ana, 'microphone');
  await comesTo(ben, 'the vibration', ({ vibrating }) => vibrating);
  assert.equal(held(ben).loaded, false);
  await press(ben, 'j5-call-accept');
  await allow(ben, 'microphone');
  await ana.read(/00:0\d/);
  await comesTo(ben, 'the earpiece', ({ audio, vibrating }) => audio === 'earpiece' && !vibrating);
  assert.deepEqual(held(ana).service.foregroundServiceType, ['microphone']);
  assert.doesNotMatch(JSON.stringify(held(ana).service), /Ben/);
  await press(ana, 'j5-call-speaker');
  await press(ana, 'j5-call-mute');
  await comesTo(
    ana,
    'mute on the speaker',
    ({ audio, devices }) => audio === 'speaker' && devices.audio === 'off',
  );

  // She hears of the end with another app in front.
  ana.back();
  ana.appState('background');
  await press(ben, 'j5-call-end');
  await comesTo(ana, 'the end of the service', ({ service }) => !service);
  ana.appState('active');
  await bothAtRest();

  await press(ana, 'j5-video');
  await allow(ana, 'camera');
  await press(ben, 'j5-call-accept');
  await ben.see('perm-camera');
  await press(ben, 'perm-not-now');
  await ana.see('j5-call-remote');
  await ana.see('j5-call-local');
  await ben.see('j5-call-report');
  await comesTo(ben, 'his sound alone', ({ devices, service }) => service && devices.audio && !devices.video);
  assert.deepEqual(held(ben).service.foregroundServiceType, ['microphone']);
  assert.deepEqual(held(ana).service.foregroundServiceType, ['microphone', 'camera']);
  assert.equal(ana.phone.captureBlocked, true);
  await press(ana, 'j5-call-camera');
  await ana.gone('j5-call-local');
  await press(ana, 'j5-call-end');
  await bothAtRest();
});
