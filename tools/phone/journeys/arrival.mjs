import { control, journey } from '../journey.mjs';

journey('a new member gets to the tabs', async (start) => {
  // Or Home would offer notifications to whoever is slow to leave it.
  const stores = { 'quorel.device': { 'perm.once.notifications.home': true } };
  const state = { scheme: 'dark', stores, secrets: {} };
  const before = start(state);
  await before.press('lang-fa');
  await before.press('welcome-phone');
  await before.type('signup-phone-field', '۰۹۱۲۱۱۱۰۰۰۱');
  await before.press('signup-phone-continue');
  await before.see('otp-code');
  // Android ends the app while the member reads the text.
  before.stop();

  const phone = start(state);
  await phone.press('welcome-phone');
  await phone.press('signup-phone-continue');
  await phone.type('otp-code', (await control('/codes/09121110001')).code);
  for (const card of ['agree-terms', 'agree-privacy']) await phone.press(card, { at: [330, 14] });
  await phone.press('agreements-continue');
  await phone.press('birth-date-field');
  await phone.press('dob-month-2');
  await phone.press('dob-day-9');
  await phone.press(await phone.read(/۱۳۷۵/));
  await phone.press('birth-date-done');
  await phone.gone('birth-date-sheet');
  await phone.press('birth-date-continue');
  await phone.type('basics-name', 'نسیم');
  await phone.press('basics-iam-woman');
  await phone.press('basics-city');
  await phone.press('city-find-me');
  await phone.gone('city-sheet');
  await phone.press('basics-create');
  phone.photos([{ uri: 'content://media/1', width: 3000, height: 4000 }]);
  await phone.press('photo-add-0');
  await phone.press('photo-next');
  await phone.press('complete-go');
  for (const tab of ['home', 'nearby', 'profile', 'discover']) await phone.press(`tab-${tab}`);
});
