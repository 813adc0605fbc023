import assert from 'node:assert/strict';

import { control, journey, signedIn } from '../journey.mjs';

journey('the profile tab, those interested behind the capture guard, and a new city', async (start) => {
  const state = await signedIn({ verified: true, filled: true }, 'en');
  const path = `/discover/${state.account.memberId}/like`;
  await control('/as/mina', { method: 'POST', path, body: {} });
  await control('/as/mina', {
    method: 'PATCH',
    path: '/settings/privacy',
    body: { screenshotProtect: true },
  });
  const phone = start(state);
  const open = async (button, screen) => {
    await phone.press(button);
    await phone.still(screen);
  };
  const back = async (screen) => {
    phone.back();
    await phone.gone(screen);
  };
  await open('tab-profile', 'j7-insights-see-who');
  await phone.press('j7-preview-switch');
  await open('j7-insights-open', 'j7-insights-person-mina');
  await open('j7-insights-person-mina', 'j7-insights-interested');
  assert.equal(phone.phone.captureBlocked, true);
  await phone.press('j7-insights-notnow');
  await phone.see('j7-insights-zero');
  await phone.gone('j7-insights-person');
  await phone.until('the end of the guard', () => !phone.phone.captureBlocked);
  await back('j7-insights');

  await open('j7-edit', 'edit-photo-0');
  await open('edit-prompt-perfect_friday', 'step-prompts');
  await back('step-prompts');
  await phone.type('edit-search', 'شهر');
  await open('edit-search-city', 'city-change');
  await open('city-change', 'city-search');
  await phone.type('city-search', 'shiraz');
  await phone.press(await phone.read(/^\W*Shiraz/));
  await phone.press('step-primary');
  await phone.read(/Saved/);
  await phone.gone('step-location-manual');

  phone.go('/profile/preview');
  await phone.see('profile-preview');
});
