import assert from 'node:assert/strict';

import { control, journey, signedIn } from '../journey.mjs';

async function withProtectedPeer() {
  const state = await signedIn({ verified: true });
  const { memberId: peerId } = await control('/accounts', { gender: 'man', firstName: 'Ben' });
  await control('/threads', { members: [state.account.memberId, peerId] });
  await control(`/as/${peerId}`, {
    method: 'PATCH',
    path: '/settings/privacy',
    body: { screenshotProtect: true },
  });
  return { state, peerId };
}

journey('a priority report, from the guarded picker to the dialler and back', async (start) => {
  const { state, peerId } = await withProtectedPeer();
  const phone = start(state);
  await phone.see('tab-home');
  phone.go('/safety');
  await phone.press('safety-unsafe');
  await phone.see('unsafe-picker');
  assert.equal(phone.phone.captureBlocked, true);
  await phone.still('unsafe-picker');
  phone.native.expoModules.ExpoScreenCapture.emit('onScreenshot');
  await phone.see('shot-notice');

  await phone.press(`unsafe-person-${peerId}`);
  await phone.gone('unsafe-picker');
  await phone.until('the end of the guard', () => !phone.phone.captureBlocked);
  await phone.press('unsafe-report');
  await phone.type('report-note', 'He followed me');
  await phone.press('report-send');
  await phone.see('report-submitted');
  await phone.gone('report-details');
  await phone.press('report-urgent');
  await phone.see('urgent-help');
  await phone.press('urgent-police');
  await phone.until('the dialler', () => phone.lines.some((line) => line.includes('tel:110')));
  phone.back();
  await phone.gone('urgent-help');
  phone.back();
  await phone.gone('unsafe-step');
  await phone.press('safety-blocked');
  await phone.see(`blocked-entry-${peerId}`);
});

journey(
  'without the capture guard the picker still opens; a setting is landed on; a number is blocked',
  async (start) => {
    const { state, peerId } = await withProtectedPeer();
    const phone = start({ ...state, absent: ['ExpoScreenCapture'] });
    await phone.see('tab-home');
    phone.go('/safety?focus=blockNumber');
    await phone.until('the scroll to the row', () => phone.lines.some((line) => line.includes('scrollTo')));
    await phone.press('safety-unsafe');
    await phone.see(`unsafe-person-${peerId}`);
    phone.modalBack();
    await phone.gone('unsafe-picker');
    await phone.press('safety-block-number');
    await phone.type('number-field', '0912 555 0142');
    await phone.press('number-block');
    await phone.gone('block-number');
  },
);
