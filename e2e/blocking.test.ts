import type { Page } from '@playwright/test';

import { expect, test } from './fixtures';

/** Sends the report whose reasons are on screen, and leaves it. */
async function report(page: Page, { block }: { block: boolean }) {
  await page.getByTestId('report-reason-inappropriate').click();
  if (!block) await page.getByTestId('report-also-block').click();
  await page.getByTestId('report-send').click();
  await page.getByTestId('report-leave').click();
}

test('one blocks the other in the middle of a conversation, and he cannot tell', async ({
  page,
  phone,
  otherPhone,
  account,
  service,
}) => {
  const ana = await account({ verified: true, firstName: 'Ana' });
  const ben = await account({ verified: true, firstName: 'Ben', gender: 'man' });
  const { threadId } = await service.control('/threads', {
    members: [ana.memberId, ben.memberId],
    messages: 2,
  });
  await phone({ lang: 'en', account: ana });
  await page.goto('/home');
  await page.getByTestId('j5-search').fill('Ben');
  await page.getByTestId('j5-search-names').getByRole('button').click();
  const his = await otherPhone({ lang: 'en', account: ben });
  await his.goto(`/chat/${threadId}`);
  await his.getByTestId('j5-input').fill('Where do you live?');
  await his.getByTestId('j5-send').click();
  await expect(page.getByTestId('j5-thread').getByText('Where do you live?')).toBeVisible();

  await page.getByTestId('j5-flag').click();
  await page.getByTestId('j5-flag-report').click();
  await report(page, { block: false });
  await expect(page).toHaveURL(`/chat/${threadId}`);
  expect(await service.control(`/reports?by=${ana.memberId}`)).toMatchObject([
    { about: ben.memberId, threadId },
  ]);

  // The first attempt meets an outage, and after the second nothing can be read any more.
  await service.control('/faults', { path: `/discover/${ben.memberId}/block`, method: 'POST', status: 503 });
  await page.route('**/v1/chat/**', (route) => route.abort());
  await page.getByTestId('j5-flag').click();
  await page.getByTestId('j5-flag-block').click();
  await page.getByTestId('block-confirm').click();
  await page.getByRole('dialog').getByTestId('toast-action').click();
  await expect(page.getByTestId('j5-closed-bar')).toContainText('Blocked');

  await expect(his.getByTestId('j5-closed-bar')).toContainText('You can’t send messages here');
  await expect(his.locator('body')).not.toContainText(/block/i);

  await page.getByTestId('j5-back').click();
  await expect(page.getByTestId('j5-search-results')).toHaveCount(0);
  await expect(page.getByTestId('j5-list-empty')).toBeVisible();
  await page.unrouteAll();
  await page.reload();
  await expect(page.getByTestId('j5-list-empty')).toBeVisible();
});

test('whoever is blocked from a card, a profile or by number leaves the deck', async ({
  page,
  phone,
  account,
  service,
}) => {
  const me = await account({ verified: true });
  const men = await Promise.all([1, 2, 3, 4, 5].map(() => account({ verified: true, gender: 'man' })));
  const ids = men.map(({ memberId }) => memberId);
  await service.control('/deck', { memberId: me.memberId, only: ids });
  await phone({ lang: 'en', account: me, stored: { 'quorel.device/j4.locationSheetShown': 'b:true' } });
  await page.goto('/discover');
  // Whoever heads the deck fills the screen, and has no flag there: he stays to the end.
  const head = await page
    .getByTestId(/^card-u_/)
    .first()
    .getAttribute('data-testid');
  men.sort((a, b) => Number(head === `card-${a.memberId}`) - Number(head === `card-${b.memberId}`));
  const [first, second, third, fourth, fifth] = men.map(({ memberId }) =>
    page.getByTestId(`card-${memberId}`),
  );

  await first.getByTestId('card-report').click();
  await page.getByTestId('report-profile').click();
  await report(page, { block: true });
  await expect(page).toHaveURL('/discover');
  await expect(first).toHaveCount(0);

  await second.getByTestId('card-report').click();
  await page.getByTestId('report-unsafe').click();
  await page.getByTestId('unsafe-block').click();
  await page.getByTestId('block-confirm').click();
  await expect(page).toHaveURL('/discover');
  await expect(second).toHaveCount(0);

  await third.getByTestId('card-name').click();
  await page.getByTestId('person').getByTestId('card-report').click();
  // His profile goes without the service's word on it.
  await page.route('**/discover/profiles/*', (route) => route.abort());
  await page.getByTestId('report-profile').click();
  await report(page, { block: true });
  await expect(page).toHaveURL('/discover');
  await expect(third).toHaveCount(0);

  await page.getByTestId('tab-home').click();
  await page.getByTestId('home-safety').click();
  await page.getByTestId('safety-block-number').click();
  await page.getByTestId('number-field').fill(men[3].phone);
  await page.getByTestId('number-block').click();
  await expect(fourth).toHaveCount(0);

  await page.goto('/discover');
  await expect(fifth).toBeVisible();
  await expect(first.or(second).or(third).or(fourth)).toHaveCount(0);
});
