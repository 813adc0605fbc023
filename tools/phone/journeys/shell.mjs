import assert from 'node:assert/strict';

import { control, journey, signedIn } from '../journey.mjs';

journey('sheets, dialogs and toasts follow finger, keyboard and back button', async (start) => {
  const phone = start(await signedIn());
  await phone.see('tab-home');
  phone.go('/dev/overlays');
  await phone.press(await phone.button('Sheet'));
  await phone.still('sample-sheet');
  phone.keyboard(300);
  await phone.still('sample-sheet');
  // The keyboard covers the system's bar as well: the sheet leaves no room for that.
  const link = phone.phone.views.placeOf(phone.find('sample-sheet').children.at(-2).tag);
  assert.equal(Math.round(link.y + link.height), 850 - 300 - 30);
  phone.keyboard(0);
  await phone.drag('sample-sheet', 0, 500);
  await phone.gone('sample-sheet');
  await phone.press(await phone.button('Dialog'));
  await phone.see('sign-out');
  phone.modalBack();
  await phone.gone('sign-out');
  await phone.press(await phone.button('Pass + Undo'));
  await phone.see('toast-action');
  await phone.drag('toast-action', 200, 0);
  await phone.gone('toast-action');
});

journey(
  'after a change of the text size the app begins anew, keeps what was written and hears news',
  async (start) => {
    const [ana, ben] = [await signedIn({ verified: true }, 'fa'), await signedIn({ verified: true })];
    const members = [ana, ben].map(({ account }) => account.memberId);
    const { threadId } = await control('/threads', { members, messages: 20 });
    const phone = start({ ...ana, link: 'quorel://help' });
    await phone.see('help-search');
    phone.go('/help/tickets/new');
    await phone.type('ticket-body', 'half a sentence');
    phone.appState('background');
    phone.appState('active');
    await phone.restart();
    await phone.gone('ticket-body');
    await phone.see('tab-home');
    await phone.wait(1_000);
    assert.ok(!phone.find('help-search'), 'The link that started the app is opened again');
    const path = `/chat/threads/${threadId}/messages`;
    const body = { clientId: 'one', body: 'news' };
    await control(`/as/${members[1]}`, { method: 'POST', path, body });
    await phone.until('the message', () => phone.lines.some((line) => /^socket: 42\["message"/.test(line)));
    phone.go('/help/tickets/new');
    await phone.see('ticket-body');
    await phone.until(
      'what was written',
      () => phone.all(({ props }) => props.text === 'half a sentence')[0],
    );
  },
);

journey('a secure store that fails once does not cost the sign-in', async (start) => {
  const phone = start({
    ...(await signedIn()),
    prepare({ expoModules }) {
      expoModules.ExpoSecureStore.setValueWithKeyAsync = async () => {
        throw new Error('Keystore operation failed');
      };
    },
  });
  await phone.see('tab-home');
  await phone.wait(1500);
  if (phone.find('gate-session')) throw new Error('The member has to sign in again');
});

journey('a quick sign-in that Android never showed is asked for again', async (start) => {
  const { stores, secrets } = await signedIn();
  stores['quorel.device']['prefs.v1'] = JSON.stringify({ lang: 'en', quickSignIn: true });
  let asked = false;
  const phone = start({
    stores,
    secrets,
    prepare({ expoModules: { ExpoLocalAuthentication: lock } }) {
      const answer = lock.authenticateAsync;
      lock.authenticateAsync = () =>
        new Promise((end) => {
          asked = true;
          lock.cancelAuthenticate = async () => end({ success: false, error: 'user_cancel' });
          lock.authenticateAsync = answer;
        });
    },
  });
  await phone.until('the prompt', () => asked);
  phone.appState('background');
  phone.appState('active');
  await phone.press('biometric');
  await phone.see('tab-home');
});

journey('a list is pulled to refresh, and a toast is in reach above a sheet', async (start) => {
  const phone = start(await signedIn());
  await phone.see('tab-home');
  phone.go('/dev/lists');
  await phone.see('row-1');
  await phone.drag('row-1', 0, 200);
  await phone.read(/refreshes 1/);
  await phone.press(await phone.button('Dark sheet'));
  await phone.press(await phone.button('Error'));
  await phone.press('toast-action');
  await phone.gone('dark-sheet');
});

journey('a gate lies over an open sheet, which comes back with what was typed', async (start) => {
  const phone = start(await signedIn());
  await phone.see('tab-home');
  phone.go('/profile/about/birth_country');
  await phone.see('about-country-sheet');
  await phone.type('about-country-search', 'Ger');
  const comeBack = () => ['background', 'active'].forEach(phone.appState);
  await control('/system', { maintenance: { until: '2030-01-01T12:30:00Z' } });
  comeBack();
  await phone.see('gate-maintenance');
  await phone.until('the end of the window', () => !phone.phone.views.topWindow());

  await control('/system', { maintenance: null });
  comeBack();
  await phone.gone('gate-maintenance');
  await phone.until('the window', () => phone.phone.views.topWindow());
  await phone.read(/Germany/);
  await phone.press('about-country-DE');
  await phone.gone('about-country-sheet');
});

journey('under a gate no field is written into, and no screen takes the back key', async (start) => {
  const phone = start(await signedIn());
  await phone.see('tab-home');
  phone.go('/help');
  await phone.type('help-search', 'points');
  phone.keyboard(300);
  await control('/system', { updateRequired: true });
  ['background', 'active'].forEach(phone.appState);
  await phone.see('gate-update');
  await phone.until('the end of the keyboard', () => phone.lines.includes('keyboard: dismissed'));
  phone.keyboard(0);
  phone.go('/birthday');
  await phone.see('j8-birthday');
  phone.back();
  await phone.until('the end of the app', () => phone.lines.includes('app: closed'));
  await phone.see('j8-birthday');
  await control('/system', {});
});
