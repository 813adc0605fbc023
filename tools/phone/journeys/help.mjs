import assert from 'node:assert/strict';

import { control, journey, signedIn } from '../journey.mjs';

const SMALL = { width: 360, height: 640 };

/** The phone finds no app for the next address that it is asked to open. */
function refuseNextAddress(phone) {
  const intents = phone.rn.global.__turboModuleProxy('IntentAndroid');
  const { openURL } = intents;
  intents.openURL = async () => {
    intents.openURL = openURL;
    throw new Error('No activity found');
  };
}

journey('a ticket with a picture, written above the keyboard, and the data file it brings', async (start) => {
  const state = await signedIn({ locale: 'en' });
  const phone = start({ ...state, size: SMALL });
  await phone.see('tab-home');
  phone.go('/help');
  await phone.press('help-new');
  await phone.press('topic-data_request');
  phone.photos([{ uri: 'content://media/1', width: 1080, height: 2400 }]);
  await phone.press('screenshot');
  await phone.see('screenshot-remove');
  await phone.type('ticket-body', 'A copy of everything, please');
  phone.keyboard(260);
  await phone.until('the scroll to the field', () => phone.lines.some((line) => line.includes('scrollTo')));
  await phone.press('ticket-send');
  await phone.see('ticket-sent');
  phone.keyboard(0);

  const ask = async (method, path) =>
    (await control(`/as/${state.account.memberId}`, { method, path: `/support${path}` })).body;
  const [{ id }] = await ask('GET', '/tickets');
  assert.ok((await ask('GET', `/tickets/${id}`)).messages[0].attachment);

  await phone.press(`ticket-${id}`);
  await phone.see('support-user');
  await control(`/support/tickets/${id}/answer`, { body: 'Here it is', withData: true });
  await phone.see('data-file');
  refuseNextAddress(phone);
  await phone.press('data-file-open');
  await phone.press('toast-action');
  const opened = () => phone.lines.filter((line) => line.includes('/support/exports/'));
  await phone.until('the browser', () => opened().length);
  const [, address] = /(http\S+)/.exec(opened()[0]);
  assert.equal((await fetch(address)).status, 200);
  await phone.press('ticket-solved-no');
  await phone.type('ticket-reply', 'Thank you');
  await phone.press('ticket-reply-send');
  await phone.until(
    'the reply',
    () => phone.all(({ props }) => props.testID === 'support-user').length === 2,
  );
});
