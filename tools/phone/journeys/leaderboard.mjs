import assert from 'node:assert/strict';

import { control, journey, signedIn } from '../journey.mjs';

journey(
  'the board is dragged to an earlier week and back; a nickname is joined with and reported',
  async (start) => {
    const state = await signedIn({ verified: true }, 'fa');
    const phone = start(state);
    await phone.see('tab-home');
    phone.go('/leaderboard');
    await phone.see('podium');
    const period = () => phone.text(phone.find('board-period'));
    const latest = period();
    // Back is towards the side where a line begins: the right in Persian.
    await phone.drag('podium', -200, 0);
    const before = await phone.until('an earlier week', () => period() !== latest && period());
    await phone.drag('podium', -60, 0, { ms: 600 });
    assert.equal(period(), before);
    await phone.drag('podium', 200, 0);
    await phone.until('the latest week', () => period() === latest);

    await phone.press('board-join');
    await phone.type('nickname', 'باد صبا');
    await phone.press('board-join-send');
    await phone.see('board-me');
    await phone.read(/بادصبا/);
    await phone.press('board-row', { hold: 700 });
    await phone.press('lb-report-other');
    await phone.press('lb-report-send');
    await phone.gone('lb-report');
    await phone.read(/پنهان/);
  },
);

journey('the own code is copied and shared, and a friend’s is added', async (start) => {
  const state = await signedIn();
  const friend = await control('/accounts', {});
  const phone = start(state);
  await phone.see('tab-home');
  phone.go('/referral');
  // It comes with the code.
  await phone.see('referral-to-apply');
  await phone.press('referral-copy');
  const { referralCode } = state.account;
  await phone.until('the copy', () => phone.lines.some((line) => line === `clipboard: ${referralCode}`));
  await phone.press('referral-share');
  await phone.until('the share sheet', () =>
    phone.lines.some((line) => line.startsWith('share: ') && line.includes(referralCode)),
  );
  // The app itself has sent the member away: back from the other app, no splash is played.
  phone.appState('background');
  phone.skip(360_000);
  phone.appState('active');
  await phone.wait(300);
  assert.ok(!phone.find('splash'), 'The splash is played');
  await phone.press('referral-to-apply');
  await phone.type('apply-field', friend.referralCode.toLowerCase());
  await phone.press('apply-send');
  await phone.see('apply-success');
});
