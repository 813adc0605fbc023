import assert from 'node:assert/strict';

import { control, journey, signedIn } from '../journey.mjs';

async function withConversation(messages, lang) {
  const state = await signedIn({ verified: true }, lang);
  const { memberId } = await control('/accounts', { verified: true, gender: 'man', firstName: 'Ben' });
  const { threadId } = await control('/threads', { members: [state.account.memberId, memberId], messages });
  const path = `/chat/threads/${threadId}/messages`;
  const ben = (method, body) => control(`/as/${memberId}`, { method, path, body });
  const stored = async () => (await ben('GET')).body.items;
  return { state, threadId, path, stored, write: (body) => ben('POST', { body, clientId: body }) };
}

const withId = (phone, start) =>
  phone.until(start, () => phone.all((view) => view.props.testID?.startsWith(start))[0]);

/** As a screen reader hands it on. */
const doubleTap = async (phone, id) =>
  phone.phone.views.emit((await phone.see(id)).tag, 'topAccessibilityAction', { actionName: 'activate' });

journey(
  'a text, a reaction, a voice note, and a photo that is kept until the service has it',
  async (start) => {
    const { state, threadId, path, stored } = await withConversation(['سلام', 'Hi', 'خوبی؟'], 'fa');
    const phone = start(state);
    await phone.press(`j5-row-${threadId}`);
    await phone.press(await phone.read(/خوبی؟.*[۰-۹]/), { hold: 700 });
    await phone.press('j5-react-warm');

    phone.keyboard(300);
    await phone.type('j5-input', 'مرسی');
    await phone.press('j5-send');
    phone.keyboard(0);

    await phone.press('j5-mic');
    await phone.see('perm-microphone');
    await phone.press('perm-continue');
    await phone.gone('perm-microphone');
    await phone.press('j5-mic', { hold: 1_800 });
    await phone.press(await withId(phone, 'j5-voice-play-msg'));
    assert.equal(phone.phone.microphoneOpen, false);
    await phone.until('the voice', () => phone.lines.some((line) => /play.*\/media\//.test(line)));
    await doubleTap(phone, 'j5-mic');
    await phone.see('j5-recording');
    await phone.wait(1_500);
    await doubleTap(phone, 'j5-mic');
    await phone.gone('j5-recording');

    await control('/faults', { path: `${path}/image`, failure: 'drop' });
    phone.photos([{ uri: 'file:///cache/ImagePicker/1.jpg', width: 3000, height: 4000 }]);
    phone.phone.pickerLost = true;
    await phone.press('j5-attach');
    await phone.see('j5-attach-menu');
    phone.back();
    await phone.gone('j5-attach-menu');
    await phone.press('j5-attach');
    await phone.press('j5-attach-camera');
    await phone.see('perm-camera');
    await phone.press('perm-continue');
    await phone.gone('perm-camera');
    await phone.press('j5-preview-send');
    // It goes again by itself.
    await withId(phone, 'j5-pending');
    const copy = () => [...phone.phone.files].some((uri) => uri.startsWith('file:///files/'));
    await phone.until('a copy', copy);
    await phone.until('the end of the copy', () => !copy());

    const [, , asked, ...sent] = await stored();
    assert.equal(asked.reactions[0].reaction, 'warm');
    assert.deepEqual(
      sent.map(({ kind }) => kind),
      ['text', 'voice', 'voice', 'image'],
    );
  },
);

journey('a voice that is played or recorded ends with leaving the app', async (start) => {
  const { state, threadId } = await withConversation(['Say something']);
  const phone = start(state);
  const leave = async () => {
    phone.appState('background');
    await phone.wait(300);
    phone.appState('active');
    await phone.wait(300);
  };
  await phone.press(`j5-row-${threadId}`);
  await phone.press('j5-mic');
  await phone.press('perm-continue');
  await phone.gone('perm-microphone');
  await doubleTap(phone, 'j5-mic');
  await phone.see('j5-recording');
  await leave();
  assert.equal(phone.phone.microphoneOpen, false);
  await phone.gone('j5-recording');

  await phone.press('j5-mic', { hold: 1_800 });
  await phone.press(await withId(phone, 'j5-voice-play-msg'));
  const plays = () => phone.lines.filter((line) => /^play: .*\/media\//.test(line)).length;
  await phone.until('the voice', plays);
  await leave();
  assert.equal(plays(), 1);
  // The button says so: it plays again, and doesn't pause.
  await phone.press(await withId(phone, 'j5-voice-play-msg'));
  await phone.until('the voice again', () => plays() === 2);
});

journey('a search hit is opened in its place, and the conversation ended', async (start) => {
  const { state } = await withConversation(200, 'en');
  const phone = start(state);
  await phone.type('j5-search', 'message 99');
  await phone.press(await withId(phone, 'j5-search-hit'));
  await withId(phone, 'j5-thread-at');
  await phone.press('j5-flag');
  await phone.press('j5-flag-end');
  await phone.gone('j5-flag-sheet');
  await phone.press('j5-end-confirm');
  await phone.see('j5-closed-bar');
});

journey(
  'a text sent from further up is in sight, and stays so; one that comes is read out',
  async (start) => {
    const said = Array.from({ length: 40 }, (_, n) => `Line ${n}`);
    const { state, threadId, write } = await withConversation(said);
    const phone = start(state);
    await phone.press(`j5-row-${threadId}`);
    const list = await phone.see('j5-thread-list');
    const offset = () => phone.phone.views.offsetOf(list.tag).y;
    // Rows are drawn in batches, so there is more and more room to scroll.
    await phone.until('the older rows', () => {
      phone.phone.views.scroll(list.tag, 600);
      return offset() > 300;
    });
    await phone.type('j5-input', 'Here I am');
    await phone.press('j5-send');
    await phone.read(/Here I am/);
    await phone.wait(600);
    assert.equal(offset(), 0);

    await write('So am I');
    await phone.hear(/So am I/);
  },
);

journey(
  'photos wait in their conversation, though the system ended the app behind picker and camera',
  async (start) => {
    const photo = 'file:///cache/ImagePicker/1.jpg';
    for (const leaveOn of [
      (phone) => void (phone.lostPhotos = [{ uri: photo, width: 3000, height: 4000 }]),
      (phone) => phone.files.add(photo),
    ]) {
      const { state, threadId } = await withConversation(['Show me']);
      const { memberId } = state.account;
      // As that app has left them.
      const picking = JSON.stringify({ place: `chat.${threadId}`, since: Date.now() });
      Object.assign(state.stores, { 'quorel.account': { picking } });
      state.stores['quorel.device']['account.id'] = memberId;
      const phone = start(state);
      leaveOn(phone.phone);
      await phone.press(`j5-row-${threadId}`);
      await phone.press('j5-preview-send');
      await withId(phone, 'j5-pending');
      phone.stop();
    }
  },
);
