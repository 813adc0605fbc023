import { control, journey, signedIn } from '../journey.mjs';

journey('the chip leads to the points; back continues from a station’s moment', async (start) => {
  const state = await signedIn({ verified: true, filled: true }, 'fa');
  const { memberId } = state.account;
  await control('/points', { memberId, pastDays: 45 });
  await control('/points', { memberId, award: 10_000 });
  const phone = start(state);
  await phone.press('j5-points-chip');
  await phone.see('station-moment');
  await phone.read(/رسیدی به پله/);
  phone.back();
  await phone.gone('station-moment');
  await phone.see('rewards');

  await phone.press('points-all-history');
  await phone.see('points-history');
  await phone.press('entry-pt_past_4');
  await phone.see('entry-sheet');
  await phone.press('entry-ok');
  await phone.gone('entry-sheet');
  phone.back();
  await phone.gone('points-history');

  await phone.press('points-today-card');
  await phone.see('three-progress');
  phone.back();
  await phone.gone('points-today');
});

journey('the questions open one at a time, and the last one leads to a ticket', async (start) => {
  const phone = start(await signedIn({ verified: true }, 'en'));
  await phone.see('tab-home');
  phone.go('/points/faq?open=not_locked');
  await phone.read(/They stay open until/);
  await phone.press('faq-what_for');
  await phone.read(/gets you .?20/);
  await phone.press('faq-ticket');
  await phone.read(/From the FAQ/);
});
