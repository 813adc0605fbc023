import assert from 'node:assert/strict';

import { control, journey, signedIn } from '../journey.mjs';

const WOMEN = ['mina', 'dorsa', 'zohreh', 'niloufar'];
const as = async (id, method, path, body) => (await control(`/as/${id}`, { method, path, body })).body;

async function player(lang) {
  const state = await signedIn({ gender: 'man', verified: true }, lang);
  const { memberId } = state.account;
  // No round takes more people from the deck than it leaves.
  const others = await Promise.all(WOMEN.map(() => control('/accounts', { verified: true })));
  await control('/deck', { memberId, only: [...WOMEN, ...others.map((other) => other.memberId)] });
  for (const id of WOMEN) await as(id, 'PATCH', '/settings/privacy', { screenshotProtect: true });
  return { state, memberId };
}

/** The place of the right answer among the faces. */
async function right(memberId, game) {
  const answer = (await control(`/play/${memberId}`))[game];
  return (await as(memberId, 'GET', `/play/${game}`)).candidates.findIndex(({ id }) => id === answer);
}

journey(
  'the peek lasts as long as the press, a longer one pins it; the first line rides on the keyboard',
  async (start) => {
    const { state, memberId } = await player('fa');
    await as('dorsa', 'POST', `/discover/${memberId}/like`, {});
    await control('/play', { memberId, glance: true });
    const phone = start(state);
    await phone.see('tab-home');
    phone.go('/games/glance');
    await phone.see('j8-glance-face-3');
    const { views } = phone.phone;

    /** Puts a finger on a face; what it returns moves and lifts it. */
    async function touch(id) {
      const { tag } = await phone.see(id);
      const { x, y, width, height } = views.placeOf(tag);
      return views.touch(x + width / 2, y + height / 3, tag);
    }

    const short = await touch('j8-glance-face-0');
    await phone.wait(150);
    short();
    await phone.wait(400);
    assert.equal(phone.find('j8-glance-peek'), undefined);

    const held = await touch('j8-glance-face-1');
    await phone.see('j8-glance-peek');
    assert.equal(phone.phone.captureBlocked, true);
    held();
    await phone.gone('j8-glance-peek');

    // A finger on the move pins nothing, however long it stays.
    const moving = await touch('j8-glance-face-1');
    await phone.see('j8-glance-peek');
    moving.move(0, 24);
    await phone.wait(1_200);
    moving();
    await phone.gone('j8-glance-peek');

    const long = await touch('j8-glance-face-2');
    await phone.see('j8-glance-peek');
    await phone.wait(1_200);
    long();
    await phone.wait(500);
    await phone.see('j8-glance-peek');
    phone.modalBack();
    await phone.gone('j8-glance-peek');
    await phone.see('j8-glance');

    await phone.press(`j8-glance-face-${await right(memberId, 'glance')}`);
    for (const testId of ['j8-glance-pick', 'j8-glance-hello', 'j8-glance-first-line']) {
      await phone.press(testId);
    }
    phone.keyboard(290);
    await phone.type('j8-glance-line', 'سلام! اهل کوه هستی؟');
    await phone.press('j8-glance-line-send');
    await phone.see('j8-glance-line-sent');
    phone.keyboard(0);
    phone.back();
    await phone.gone('j8-glance-win');
    const [thread] = await as(memberId, 'GET', '/chat/threads');
    assert.deepEqual([thread.peer.id, thread.lastMessage], ['dorsa', 'سلام! اهل کوه هستی؟']);
  },
);

journey('a line, its author, and a note written over the keyboard', async (start) => {
  const { state, memberId } = await player('en');
  await control('/play', { memberId, said: true });
  const phone = start(state);
  await phone.see('tab-home');
  phone.go('/games/said');
  await phone.see('j8-said-face-2');
  await phone.press(`j8-said-face-${await right(memberId, 'said')}`);
  await phone.press('j8-said-interest');
  phone.keyboard(290);
  await phone.type('j8-said-note', 'I wish I had said that.');
  await phone.press('j8-said-send');
  await phone.gone('j8-said-note');
  phone.keyboard(0);
});
