import assert from 'node:assert/strict';

import { control, journey, signedIn } from '../journey.mjs';

journey(
  'a game from the picker to its end, a bottle that spins, and an invitation that is felt',
  async (start) => {
    const state = await signedIn({ verified: true });
    const { memberId: peerId } = await control('/accounts', {
      verified: true,
      gender: 'man',
      firstName: 'Ben',
    });
    const { threadId } = await control('/threads', { members: [state.account.memberId, peerId] });
    const thread = `/chat/threads/${threadId}`;
    const ben = async (method, path, body) => (await control(`/as/${peerId}`, { method, path, body })).body;
    const openGame = async () => `/chat/games/${(await ben('GET', thread)).openGameId}`;

    const phone = start(state);
    await phone.see('tab-home');
    phone.go(`/chat/${threadId}`);
    await phone.see('j5-thread-list');
    for (const testId of ['j5-attach', 'j5-attach-game', 'j8-game-select-send']) {
      await phone.press(testId);
    }
    await phone.gone('j8-game-select');
    const xo = await openGame();
    await ben('POST', `${xo}/accept`);
    await phone.press('j8-invite-open');
    for (const cell of [0, 1]) {
      await phone.press(`j8-xo-cell-${cell}`);
      await phone.see('j8-xo-waiting');
      await ben('POST', `${xo}/xo`, { cell: cell + 3, clientMoveId: `m${cell}` });
      await phone.gone('j8-xo-waiting');
    }
    await phone.press('j8-xo-cell-2');
    await phone.see('j8-xo-again');

    const before = phone.lines.length;
    await ben('POST', `${thread}/games`, { kind: 'bottle', clientId: 'bottle' });
    await phone.see('j8-invite-play');
    await phone.until('the buzz', () => phone.lines.slice(before).some((line) => /haptic/i.test(line)));
    await phone.press('j8-invite-play');
    await phone.press('j8-bottle-spin');
    await phone.see('j8-bottle-question');
    const bottle = await openGame();
    if ((await ben('GET', bottle)).view.round.toMe) {
      await ben('POST', `${bottle}/bottle`, { action: 'answer', answer: 'Rain', clientMoveId: 'a' });
    } else {
      await phone.type('j8-bottle-answer', 'Rain');
      await phone.press('j8-bottle-send');
    }
    await phone.see('j8-bottle-answer-text');
    await phone.press('j8-bottle-done');
    await phone.gone('j8-bottle-done');
    assert.equal((await ben('GET', bottle)).view.status, 'done');
  },
);

journey('invitations that are written: two truths in the picker, then a birthday card', async (start) => {
  const state = await signedIn({ verified: true });
  const today = new Date().toLocaleDateString('en-CA', { timeZone: 'Asia/Tehran' });
  const { memberId: peerId } = await control('/accounts', {
    gender: 'man',
    // His day in this calendar isn't always the same in the other.
    locale: 'en',
    birthDate: `1996${today.slice(4)}`,
  });
  const { threadId } = await control('/threads', { members: [state.account.memberId, peerId] });

  const phone = start(state);
  async function press(...testIds) {
    for (const testId of testIds) {
      await phone.press(testId);
    }
  }
  await phone.see('tab-home');
  phone.go(`/chat/${threadId}`);
  await phone.see('j5-thread-list');
  await press('j5-attach', 'j5-attach-game', 'j8-select-two_truths', 'j8-game-select-send');
  for (const place of [0, 1, 2]) await phone.type(`j8-truths-compose-line-${place}`, `Line ${place}`);
  await phone.type('j8-truths-compose-why', 'Because');
  await press('j8-truths-compose-lie-0', 'j8-truths-compose-send');
  await phone.see('j8-invite-withdraw');

  await press('j5-attach', 'j5-attach-game', 'j5-choose-birthday_card', 'j5-bday-tea', 'j5-bday-send');
  await phone.see('j5-birthday-card');
  await phone.gone('j5-birthday-composer');
});
