import assert from 'node:assert/strict';

import { control, journey, signedIn } from '../journey.mjs';

const as = (id, path, body = {}, method = 'POST') => control(`/as/${id}`, { method, path, body });

journey('a profile in Persian: its photos, its voice, the viewer, and a match', async (start) => {
  const state = await signedIn({ gender: 'man', verified: true }, 'fa');
  await as('niloufar', `/discover/${state.account.memberId}/like`);
  await as('niloufar', '/settings/privacy', { screenshotProtect: true }, 'PATCH');
  const phone = start(state);
  await phone.see('tab-home');
  phone.go('/interested');
  await phone.press('recipient-verified-niloufar');
  await phone.see('person-photos');

  const pager = () => phone.all((view) => view.props.accessibilityRole === 'adjustable').at(-1);
  const { tag } = await phone.until('the pager', pager);
  phone.phone.views.emit(tag, 'topAccessibilityAction', { actionName: 'increment' }, 1);
  await phone.until('the second photo', () => pager().props.accessibilityValue.text.includes('۲ از'));

  await phone.press('person-voice-play');
  const button = () => phone.find('person-voice-play').props.accessibilityLabel;
  const atRest = 'پخش';
  await phone.until('the voice', () => button() !== atRest);
  phone.phone.views.emit(tag, 'topAccessibilityAction', { actionName: 'activate' }, 1);
  await phone.see('viewer');
  await phone.until('the pause', () => button() === atRest, 2_000);
  assert.equal(phone.phone.captureBlocked, true);
  await phone.drag('viewer-photo', 40, 0);
  phone.phone.views.emit(pager().tag, 'topAccessibilityAction', { actionName: 'decrement' }, 1);
  await phone.until('the photo before', () => pager().props.accessibilityLabel.includes('۱ از'));
  await phone.press('viewer-close');
  await phone.gone('viewer');

  await phone.press('person-photos-interest');
  await phone.see('mutual');
  await phone.gone('person');
  await phone.wait(2_200);
  phone.back();
  await phone.see('verify-recipient-empty');
  phone.go('/glances');
  await phone.see('j7-glance-niloufar');
});

journey('a reaction to an answer, and its points', async (start) => {
  const state = await signedIn({ gender: 'man', verified: true });
  const { memberId } = state.account;
  await as(memberId, '/filters', { ageMin: 18, ageMax: 99, see: ['woman'] });
  await as(memberId, '/me/hints/discover.scroll');
  await control('/deck', { memberId, only: ['shirin', 'yasaman'] });
  const phone = start(state);
  await phone.press('tab-discover');
  await phone.see('full-bleed');

  await phone.press(await phone.read(/sign without reading/), { hold: 600 });
  await phone.press('reaction-warm');
  await phone.see('earn-ride');
  await phone.gone('earn-ride');
  await phone.gone('card-shirin');
  await phone.read(/120/);
});
