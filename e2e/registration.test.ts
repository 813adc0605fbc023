import { latinDigits } from '../src/core/digits';

import { expect, simulate, test } from './fixtures';
import { addPhoto, agree, AT_HOME, enterBirthDate, enterEssentials } from './sign-up';

for (const { title, lang, number, year, name, city, closing } of [
  {
    title: 'a new member gets to Discover',
    lang: 'fa',
    number: '۰۹۱۲۱۱۱۰۰۰۱',
    year: '۱۳۷۵',
    name: 'نسیم',
    city: 'تهران',
    closing: false,
  },
  {
    title: 'so does one who closes the app at every step',
    lang: 'en',
    number: '09121110002',
    year: '1996',
    name: 'Nasim',
    city: 'Tehran',
    closing: true,
  },
] as const) {
  test(title, async ({ page, phone, account, service }) => {
    const friend = await account();
    await phone({ lang });
    await simulate(page, AT_HOME);
    const goOn = async () => {
      if (!closing) return;
      await page.goto('/');
      await page.getByTestId('resume-continue').click();
    };

    await page.goto('/signup/phone');
    await page.getByTestId('signup-phone-field').fill(number);
    await page.getByTestId('referral-toggle').click();
    await page.getByTestId('referral-field').fill(friend.referralCode.toLowerCase());
    await expect(page.getByTestId('referral-valid')).toBeVisible();
    // Taken during an outage, it is checked before the end.
    await service.control('/referrals', { checking: false });
    await page.getByTestId('signup-phone-continue').click();
    await expect(page.getByTestId('otp-code')).toBeFocused();
    const { code } = await service.control(`/codes/${latinDigits(number)}`);
    await page.keyboard.type(code);

    await expect(page.getByTestId('signup-agreements')).toBeVisible();
    await service.control('/referrals', { checking: true });
    await goOn();
    await agree(page);
    await expect(page.getByTestId('signup-birth-date')).toBeVisible();
    await goOn();
    await enterBirthDate(page, year);
    await expect(page.getByTestId('signup-essentials')).toBeVisible();
    await goOn();
    await enterEssentials(page, name, city);
    await page.getByTestId('basics-create').click();
    await expect(page.getByTestId('signup-photo')).toBeVisible();
    await goOn();
    await expect(page.getByTestId('photo-next')).toBeDisabled();
    await addPhoto(page);
    await page.getByTestId('photo-next').click();

    await expect(page.getByTestId('complete-reward')).toBeVisible();
    await page.getByTestId('complete-go').click();
    await expect(page).toHaveURL('/discover');
    await expect(page.getByTestId('tab-discover')).toBeVisible();
    await page.goto('/');
    await expect(page).toHaveURL('/home');
  });
}

test('what was entered outlasts a step back, a lost connection and a refusal', async ({
  page,
  phone,
  account,
  service,
}) => {
  const member = await account({ step: 'basics' });
  await phone({ lang: 'en', account: member });
  await simulate(page, AT_HOME);

  await page.goto('/signup/agreements');
  const news = page.getByTestId('agree-marketing');
  for (const wanted of [true, false]) {
    await news.click();
    await page.getByTestId('agreements-continue').click();
    await expect(page.getByTestId('signup-essentials')).toBeVisible();
    await page.goto('/signup/agreements');
    await expect(news).toBeChecked({ checked: wanted });
  }

  await page.goto('/signup/essentials');
  await enterEssentials(page, 'Nasi', 'Tehran');
  await page.getByTestId('reg-back').click();
  await page.getByTestId('birth-date-continue').click();
  await expect(page.getByTestId('basics-name')).toHaveValue('Nasi');

  await page.context().setOffline(true);
  await page.getByTestId('basics-create').click();
  await expect(page.getByTestId('toast-action')).toBeVisible();
  await page.context().setOffline(false);
  await page.getByTestId('basics-name').fill('Nasim');
  await page.getByTestId('toast-action').click();
  await expect(page.getByTestId('signup-photo')).toBeVisible();
  const saved = await service.control(`/as/${member.memberId}`, { method: 'GET', path: '/registration' });
  expect(saved.body.basics.firstName).toBe('Nasim');

  await service.control('/faults', {
    path: '/profile/photos',
    method: 'POST',
    status: 500,
    code: 'internal',
  });
  await service.control('/faults', { path: '/registration/photos', status: 500, code: 'internal' });
  await addPhoto(page);
  await page.getByTestId('photo-0-retry').click();
  await page.getByTestId('photo-next').click();
  await page.getByTestId('toast-action').click();
  await expect(page.getByTestId('signup-complete')).toBeVisible();
});

test('nothing is left of somebody under 18', async ({ page, phone, account, service }) => {
  // On the last day of a year nobody whom the wheel offers is too young.
  const now = '2026-06-01T09:00:00Z';
  await service.control('/clock', { at: now });
  await page.clock.setFixedTime(now);
  await phone({
    lang: 'en',
    account: await account({ step: 'birth_date' }),
    stored: {
      'quorel.device/registration.draft': 's:{"phone":"+98 912 111 0003"}',
      'quorel.device/account.remembered': 's:{"national":"9121110003"}',
    },
  });
  await page.goto('/signup/birth-date');
  await enterBirthDate(page, '2008', 6, 2);
  await expect(page.getByTestId('under-18')).toBeVisible();
  await service.control('/clock', { at: null });

  expect(await page.evaluate(() => JSON.stringify(localStorage))).not.toMatch(/0003|refreshToken/);
  await page.goBack();
  await expect(page).not.toHaveURL(/signup/);
  await page.goto('/');
  await expect(page).toHaveURL('/welcome');
});
