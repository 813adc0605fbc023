import type { Page } from '@playwright/test';

import { expect, simulate, test, type Service } from './fixtures';
import { addPhoto, agree, AT_HOME, enterBirthDate, enterEssentials } from './sign-up';

const APPLY = { method: 'POST', path: '/referrals/apply' };

async function applyCode(page: Page, code: string) {
  await page.getByTestId('apply-field').fill(code);
  await page.getByTestId('apply-send').click();
}

test('a friend signs up with the shared message during an outage, and both are paid', async ({
  page,
  context,
  phone,
  otherPhone,
  account,
  service,
}) => {
  await context.grantPermissions(['clipboard-read', 'clipboard-write']);
  const me = await account();
  await phone({ lang: 'en', account: me });
  await page.addInitScript(() => {
    const shared: string[] = [];
    Object.assign(navigator, { shared, share: async ({ text }: { text: string }) => void shared.push(text) });
  });
  await page.goto('/profile');
  await page.getByTestId('j7-row-referral').click();
  await page.getByTestId('referral-copy').click();
  await expect(page.getByText('Code copied').first()).toContainText(me.referralCode);
  const code = await page.evaluate(() => navigator.clipboard.readText());
  expect(code).toBe(me.referralCode);
  await page.getByTestId('referral-share').click();
  const shared = () => page.evaluate(() => (navigator as unknown as { shared: string[] }).shared);
  await expect.poll(shared).toEqual([expect.stringContaining(code)]);
  const [message] = await shared();
  await page.getByTestId('referral-to-invites').click();
  await expect(page.getByTestId('invites-empty')).toBeVisible();

  const friend = await otherPhone({ lang: 'fa' });
  await simulate(friend, AT_HOME);
  await friend.goto('/signup/phone');
  await friend.getByTestId('signup-phone-field').fill('09121110077');
  await friend.getByTestId('referral-toggle').click();
  await friend.getByTestId('referral-field').fill(message);
  await expect(friend.getByTestId('referral-field')).toHaveValue(code);
  await expect(friend.getByTestId('referral-valid')).toBeVisible();
  await service.control('/faults', { ...APPLY, status: 503, code: 'SERVICE_UNAVAILABLE', times: 2 });
  await friend.getByTestId('signup-phone-continue').click();
  await expect(friend.getByTestId('otp-code')).toBeFocused();
  await friend.keyboard.type((await service.control('/codes/09121110077')).code);
  await agree(friend);
  await enterBirthDate(friend, '۱۳۷۵');
  await enterEssentials(friend, 'نسیم', 'تهران');
  await friend.getByTestId('basics-create').click();
  await addPhoto(friend);
  await friend.getByTestId('photo-next').click();
  await expect(friend.getByTestId('complete-reward-pending')).toContainText(code);
  await friend.getByTestId('complete-go').click();
  await expect(friend.getByTestId('points-chip').first()).toContainText('۱۰٬۱');

  // The open list hears of it by itself.
  await expect(page.getByTestId('invite-credited')).toContainText('+10,000');
  await page.getByTestId('referral-invites').getByTestId('back').click();
  await page.getByTestId('referral').getByTestId('back').click();
  await expect(page.getByTestId('j7-points-chip')).toContainText('10,1');

  await friend.getByTestId('tab-profile').click();
  await friend.getByTestId('j7-row-referral').click();
  await friend.getByTestId('referral-to-apply').click();
  await expect(friend.getByTestId('apply-already')).toContainText(code);
  await expect(friend.getByTestId('apply-field')).toHaveValue(code);
  await expect(friend.getByTestId('apply-send')).toBeHidden();
});

test('a refused code can be put right until one fits', async ({ page, phone, account, service }) => {
  const [me, invited, friend] = [await account(), await account(), await account()];
  await service.control(`/as/${invited.memberId}`, { ...APPLY, body: { code: me.referralCode } });
  await phone({ lang: 'en', account: me });
  await page.goto('/referral/apply');
  await expect(page.getByTestId('apply-own')).toContainText(me.referralCode);
  await expect(page.getByTestId('apply-send')).toBeDisabled();

  for (const [code, outcome] of [
    [me.referralCode, 'self'],
    ['zzz 999', 'invalid'],
    [invited.referralCode, 'mutual'],
  ]) {
    await applyCode(page, code);
    await expect(page.getByTestId(`apply-${outcome}`)).toBeAttached();
    await expect(page.getByRole('alert')).toBeVisible();
  }
  await page.getByTestId('apply-field').fill('A');
  await expect(page.getByRole('alert')).toBeHidden();

  // An outage saves nothing, and nothing is claimed.
  await service.control('/faults', { ...APPLY, status: 503, code: 'SERVICE_UNAVAILABLE' });
  await applyCode(page, friend.referralCode);
  await expect(page.getByTestId('apply-unavailable')).toContainText('Try again a little later');
  // Nor does a filter’s page that comes in place of the answer.
  await service.control('/faults', { ...APPLY, status: 200, body: '<html>Blocked</html>' });
  await page.getByTestId('apply-send').click();
  await expect(page.getByTestId('apply-empty')).toBeAttached();
  await expect(page.getByTestId('apply-field')).toHaveValue(friend.referralCode);

  await page.getByTestId('apply-send').click();
  await expect(page.getByTestId('apply-success')).toContainText('10,000');
  await expect(page.getByText('points').filter({ hasText: '+' }).first()).toBeVisible();
  await expect(page.getByTestId('apply-send')).toBeHidden();
});

test.afterEach(async ({ service }) => {
  await service.control('/clock', { at: null });
  await service.control('/referrals', { checking: true });
});

interface Case {
  when: string;
  /** Between the opening of the screen and the press. */
  meanwhile: (service: Service) => Promise<unknown>;
  outcome: string;
  says: string;
  field: 'open' | 'locked';
}

const CASES: Case[] = [
  {
    when: 'the answer is lost and the code is not',
    meanwhile: (service) => service.control('/faults', { ...APPLY, failure: 'lost' }),
    outcome: 'already',
    says: 'its reward was credited',
    field: 'locked',
  },
  {
    when: 'the account has used up its one code',
    meanwhile: (service) => service.control('/faults', { ...APPLY, status: 409, code: 'ALREADY_APPLIED' }),
    outcome: 'already',
    says: 'is applied. No other code can be added',
    field: 'locked',
  },
  {
    when: 'sign-up is unfinished',
    meanwhile: (service) =>
      service.control('/faults', {
        ...APPLY,
        status: 200,
        body: { state: 'ATTRIBUTED', registrationComplete: false },
      }),
    outcome: 'incomplete',
    says: 'once you finish sign-up',
    field: 'locked',
  },
  {
    when: 'the first days are over',
    meanwhile: (service) => service.control('/clock', { advanceMs: 20 * 86_400_000 }),
    outcome: 'closed',
    says: 'in the first days after signing up',
    field: 'open',
  },
];

for (const { when, meanwhile, outcome, says, field } of CASES) {
  test(`a code is applied when ${when}`, async ({ page, phone, account, service }) => {
    const [me, friend] = [await account(), await account()];
    await phone({ lang: 'en', account: me });
    await page.goto('/referral/apply');
    await expect(page.getByTestId('apply-own')).toContainText(me.referralCode);
    await meanwhile(service);
    await applyCode(page, friend.referralCode);
    await expect(page.getByTestId(`apply-${outcome}`)).toContainText(says);
    await expect(page.getByTestId('apply-field')).toBeEditable({ editable: field === 'open' });
    await expect(page.getByTestId('apply-finish')).toBeVisible({ visible: outcome === 'incomplete' });
  });
}

test('a code waits while codes can’t be checked, and can be replaced once it is rejected', async ({
  page,
  phone,
  account,
  service,
}) => {
  const [me, friend] = [await account(), await account()];
  await service.control('/referrals', { checking: false });
  await phone({ lang: 'en', account: me });
  await page.goto('/referral/apply');
  await applyCode(page, 'ZZZ999');
  await expect(page.getByTestId('apply-pending')).toContainText('ZZZ999');
  await service.control('/referrals', { checking: true });
  await page.reload();
  await expect(page.getByTestId('apply-rejected')).toContainText('ZZZ999');
  await service.control('/faults', { ...APPLY, status: 500, code: 'internal' });
  await page.getByTestId('apply-send').click();
  await expect(page.getByTestId('apply-empty')).toBeAttached();
  await expect(page.getByTestId('apply-field')).toHaveValue('ZZZ999');
  await applyCode(page, friend.referralCode);
  await expect(page.getByTestId('apply-success')).toBeVisible();
});

test('while points are off there is no code to pass on', async ({ page, phone, account, service }) => {
  const me = await account();
  await service.control('/points', { memberId: me.memberId, enabled: false });
  await phone({ lang: 'en', account: me });
  await page.goto('/referral');
  await expect(page.getByTestId('referral-unavailable')).toBeVisible();
  await expect(page.getByTestId('referral-copy')).toBeHidden();
});
