import { expect, test } from './fixtures';

// `npm test` also runs this one against the development build, where libraries run code of their own.
test('the everyday screens draw without an error', async ({ page, phone, account, service }) => {
  const errors: string[] = [];
  page.on('pageerror', ({ message }) => errors.push(message));
  const [me, peer] = [await account({ verified: true }), await account({})];
  await service.control('/deck', { memberId: me.memberId, only: ['kaveh', 'milad'] });
  const { threadId } = await service.control('/threads', {
    members: [me.memberId, peer.memberId],
    messages: ['سلام', 'سلام، خوبی؟'],
  });
  await phone({ account: me });

  await page.goto('/home');
  await page.getByTestId(`j5-row-${threadId}`).click();
  await expect(page.getByTestId('j5-thread-list')).toContainText('خوبی');
  await page.goBack();
  await page.getByTestId('tab-discover').click();
  await page.getByTestId('bleed-name').click();
  await expect(page.getByTestId('person-hidden-note')).toBeVisible();
  await page.goto('/profile/about/birth_country');
  await expect(page.getByTestId('about-country-list')).toContainText('کانادا');
  expect(errors).toEqual([]);
});
