import type { Page } from '@playwright/test';

import { faDigits } from '../src/core/digits';

import { expect, simulate, test, type Account } from './fixtures';

/** What a phone keeps of a member whose sign-in has lapsed. */
const rememberedAs = (firstName: string, { phone }: Account) => ({
  'quorel.device/account.remembered': `s:${JSON.stringify({
    firstName,
    maskedPhone: `+98 ${phone.slice(1, 4)} ••• ${phone.slice(-4)}`,
    national: phone.slice(1),
  })}`,
});

/** As the keyboard or the clipboard gives it, once the field has taken the focus by itself. */
async function enter(page: Page, field: string, text: string) {
  await expect(page.getByTestId(field)).toBeFocused();
  await page.keyboard.insertText(text);
}

async function askForCode(page: Page, number: string) {
  await page.goto('/phone');
  await enter(page, 'phone-field', number);
  await page.getByTestId('phone-continue').click();
}

const WRONG = '111111';

test('a member known here comes back after a wrong code and a call', async ({
  page,
  phone,
  account,
  service,
}) => {
  const sara = await account();
  const lastCode = async () => (await service.control(`/codes/${sara.phone}`)).code;
  await phone({ stored: rememberedAs('سارا', sara) });
  await page.goto('/');
  await expect(page.getByTestId('login')).toContainText(sara.phone.slice(-4));
  await page.getByTestId('login-send-code').click();
  await enter(page, 'otp-code', WRONG);
  await expect(page.getByTestId('otp-alert')).toContainText('این کد درست نبود');

  const texted = await lastCode();
  await page.getByTestId('otp-call').click();
  await page.getByTestId('voice-close').click();
  await expect(page.getByTestId('voice-sheet')).toBeHidden();
  const read = faDigits(await lastCode());
  expect(read).not.toBe(texted);
  await enter(page, 'otp-code', `${read.slice(0, 3)} ${read.slice(3)}`);
  await expect(page).toHaveURL('/home');

  await page.reload();
  await expect(page.getByTestId('tab-home')).toBeVisible();
  await expect(page).toHaveURL('/home');
});

test('the way in is as short in English', async ({ page, account, service }) => {
  const { phone } = await account();
  await page.goto('/');
  await page.getByTestId('lang-en').click();
  await page.getByRole('button', { name: 'Continue with phone' }).click();
  await enter(page, 'signup-phone-field', phone);
  await page.getByRole('button', { name: 'Continue' }).click();
  await expect(page.getByTestId('otp-sent')).toContainText(phone.slice(-4));
  await enter(page, 'otp-code', (await service.control(`/codes/${phone}`)).code);
  await expect(page.getByText('Got it — signing you in…')).toBeVisible();
  await expect(page).toHaveURL('/home');
});

test('a number can be pasted as it stands, and put right where the code is awaited', async ({
  page,
  phone,
  account,
  service,
}) => {
  const { phone: own } = await account();
  await phone({});
  await askForCode(page, '+98 935 111 2233');
  await expect(page.getByTestId('otp-sent')).toContainText('+98 935 ••• 2233');

  await page.getByTestId('otp-sent').click();
  await enter(page, 'fix-number-field', '+90 532 123 45 67');
  await page.getByTestId('fix-save').click();
  await expect(page.getByTestId('fix-number')).toContainText('ایران');
  await page.getByTestId('fix-number-field').fill(own);
  await page.getByTestId('fix-save').click();
  await expect(page.getByTestId('otp-sent')).toContainText(own.slice(-4));
  await enter(page, 'otp-code', (await service.control(`/codes/${own}`)).code);
  await expect(page).toHaveURL('/home');
});

test('a code that met a lost connection is sent again', async ({ page, phone, account, service }) => {
  const { phone: number } = await account();
  await phone({});
  await askForCode(page, number);
  await expect(page.getByTestId('otp-code')).toBeFocused();
  const { code } = await service.control(`/codes/${number}`);
  await expect(page.getByTestId('otp-code')).toBeFocused();
  await page.context().setOffline(true);
  await page.keyboard.insertText(code);
  await expect(page.getByTestId('otp-alert')).toContainText('اینترنت قطعه');
  await page.context().setOffline(false);
  await page.getByTestId('otp-retry').click();
  await expect(page).toHaveURL('/home');
});

test('a finger lets in, as soon as the service does', async ({ page, phone, account, service }) => {
  await phone({ account: await account(), prefs: { quickSignIn: true } });
  await simulate(page, { biometrics: {} });
  await service.control('/faults', { path: '/profile/me', status: 500, code: 'internal' });
  await page.goto('/');
  await page.getByTestId('toast-action').click();
  await expect(page).toHaveURL('/home');
});

for (const [code, screen] of [
  ['rate_limited', 'rate-limited'],
  ['device_banned', 'banned'],
  ['region_unavailable', 'waitlist'],
]) {
  test(`${code} stops the way in and leaves one to support`, async ({ page, phone, service }) => {
    await phone({});
    await service.control('/faults', { path: '/auth/otp/request', status: 403, code, retryAfterSec: 61 });
    await askForCode(page, '09351112244');
    await page.getByTestId(screen).getByRole('link', { name: 'پشتیبانی' }).click();
    await expect(page).toHaveURL('/help');
  });
}

test('an address that was put right after a failure is the one on the waiting list', async ({
  page,
  phone,
  service,
}) => {
  await phone({});
  await service.control('/faults', { path: '/auth/waitlist', status: 500, code: 'internal' });
  await page.goto('/waitlist');
  await page.getByTestId('waitlist-email').fill('nasim@example.con');
  await page.getByTestId('waitlist-notify').click();
  await expect(page.getByTestId('toast-action')).toBeVisible();
  await page.getByTestId('waitlist-email').fill('nasim@example.com');
  await service.control('/faults', { path: '/auth/waitlist', delayMs: 1_000 });
  const sent = page.waitForRequest('**/auth/waitlist');
  await page.getByTestId('toast-action').click();
  expect((await sent).postDataJSON()).toEqual({ email: 'nasim@example.com' });
  await page.getByTestId('waitlist-email').fill('another@example.com');
  expect(await page.getByTestId('waitlist-email').inputValue()).toBe('nasim@example.com');
});

test('the fifth wrong code locks the number', async ({ page, phone, account }) => {
  await phone({});
  await askForCode(page, (await account()).phone);
  for (let tries = 1; tries < 5; tries++) {
    await enter(page, 'otp-code', WRONG);
    await expect(page.getByTestId('otp-alert')).toBeVisible();
  }
  await page.keyboard.insertText(WRONG);
  await expect(page.getByTestId('rate-limited-locked')).toContainText('۱۵ دقیقه');
});

test('whoever steps back from their number while it is looked at stays there', async ({
  page,
  phone,
  account,
  service,
}) => {
  const sara = await account({ step: 'birth_date' });
  await phone({ account: sara, stored: rememberedAs('سارا', sara) });
  await page.goto('/signup/phone');
  await page.getByTestId('signup-phone-field').fill(sara.phone);
  await service.control('/faults', { path: '/profile/me', delayMs: 2_000 });
  const read = page.waitForResponse('**/registration');
  await page.getByTestId('signup-phone-continue').click();
  await page.getByTestId('reg-back').click();
  await read;
  await page.getByTestId('welcome').click({ trial: true });
  await expect(page).toHaveURL('/welcome');
});

for (const way of ['signs out', 'lapses'] as const) {
  test(`nothing of a member who ${way} reaches the next one`, async ({ page, phone, account, service }) => {
    const [sara, omid, mina] = [
      await account({ firstName: 'سارا', verified: true }),
      await account(),
      await account({ verified: true }),
    ];
    const { threadId } = await service.control('/threads', { members: [sara.memberId, omid.memberId] });
    const path = `/chat/threads/${threadId}/messages`;
    await service.control('/faults', { path, method: 'POST', status: 503, code: 'unavailable', times: 99 });
    const unsent = {
      id: `kept${way}`,
      threadId,
      body: 'فقط برای امید',
      createdAt: Date.now(),
      state: 'queued',
    };
    await phone({
      account: sara,
      prefs: { quickSignIn: true },
      stored: {
        ...rememberedAs('سارا', sara),
        'quorel.device/account.id': `s:${sara.memberId}`,
        'quorel.kept/outbox.v1': `s:${JSON.stringify([unsent])}`,
      },
    });
    await simulate(page, { biometrics: { result: { success: false, error: 'user_cancel' } } });
    if (way === 'lapses') await service.control('/tokens', { memberId: sara.memberId, action: 'revoke' });

    await page.goto('/');
    await page.getByTestId('login').getByTestId('back').click();
    if (way === 'lapses') await page.goto('/phone');
    else await page.getByTestId('welcome-back-other').click();
    await expect(page.getByTestId('phone-field')).toHaveValue('');
    await enter(page, 'phone-field', mina.phone);
    await page.getByTestId('phone-continue').click();
    await expect(page.getByTestId('otp-code')).toBeFocused();
    await page.keyboard.insertText((await service.control(`/codes/${mina.phone}`)).code);
    await expect(page).toHaveURL('/home');

    const kept = await page.evaluate(() => JSON.stringify(localStorage));
    for (const trace of ['سارا', sara.phone.slice(1), sara.memberId, unsent.body]) {
      expect(kept).not.toContain(trace);
    }
    const attempts: { memberId: string }[] = await service.control(`/arrivals?path=${path}`);
    expect(attempts.filter(({ memberId }) => memberId === mina.memberId)).toEqual([]);
  });
}

for (const [path, field] of [
  ['/phone', 'phone'],
  ['/signup/phone', 'signup-phone'],
]) {
  test(`a step back to ${path} shows the number as it was put right`, async ({ page, phone, service }) => {
    const [mistyped, right] = path === '/phone' ? ['0001', '0002'] : ['0003', '0004'];
    await phone({});
    await page.goto(path);
    const [entered, fixed] = [page.getByTestId(`${field}-field`), page.getByTestId('fix-number-field')];
    await enter(page, `${field}-field`, `0936777${mistyped}`);
    // The number that a code is on its way to is the one that stands there.
    await service.control('/faults', { path: '/auth/otp/request', delayMs: 1_000, times: 2 });
    await page.getByTestId(`${field}-continue`).click();
    await entered.fill(`0936777${right}`);
    expect(await entered.inputValue()).toContain(mistyped);
    await page.getByTestId('otp-sent').click();
    await enter(page, 'fix-number-field', `0936777${right}`);
    await page.getByTestId('fix-save').click();
    await fixed.fill(`0936777${mistyped}`);
    expect(await fixed.inputValue()).toContain(right);
    await expect(page.getByTestId('otp-sent')).toContainText(right);
    await page.goBack();
    await expect(page.getByTestId(`${field}-field`)).toHaveValue(new RegExp(`936 777 ${right}$`));
  });
}
