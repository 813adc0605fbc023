import { expect, simulate, test } from './fixtures';

test('an interest waits for its explanation, which can be turned off', async ({
  page,
  phone,
  account,
  service,
}) => {
  const me = await account({ locale: 'en' });
  const [first, second] = [
    await account({ gender: 'man', verified: true, firstName: 'Kian' }),
    await account({ gender: 'man', verified: true }),
  ];
  const likes = async ({ memberId }: typeof me) =>
    (await service.control(`/arrivals?path=/discover/${memberId}/like`)).length;
  const sheet = page.getByTestId('interest-unverified-sheet');
  const [photo] = (await service.control(`/as/${me.memberId}`, { method: 'GET', path: '/profile/photos' }))
    .body;
  await service.control(`/photos/${photo.id}`, { status: 'pending' });
  await phone({ lang: 'en', account: me });

  await page.goto(`/person/${first.memberId}`);
  const interested = page.getByTestId('interested').last();
  await expect(page.getByText('Kian').first()).toBeVisible();
  await interested.click();
  await expect(sheet).toContainText(/Kian.? will get your interest/);
  // Her photo isn't shown to him before its review.
  await expect(sheet.locator('img')).toHaveCount(0);
  await page.keyboard.press('Escape');
  await expect(sheet).toHaveCount(0);
  expect(await likes(first)).toBe(0);

  await interested.click();
  await page.getByTestId('interest-unverified-dont-show').click();
  const marked = page.waitForResponse('**/me/hints/verify.interest_unverified');
  await page.getByTestId('interest-unverified-send').click();
  await expect.poll(() => likes(first)).toBe(1);
  await marked;

  const hints = page.waitForResponse('**/me/hints');
  await page.goto(`/person/${second.memberId}`);
  await (await hints).finished();
  await expect(page.getByText('آرش').first()).toBeVisible();
  await interested.click();
  await expect.poll(() => likes(second)).toBe(1);
});

test('a message waits in its field until the member is verified, also when the status cannot be read', async ({
  page,
  phone,
  account,
  service,
}) => {
  const me = await account({ locale: 'en', greeted: true });
  const [threadId] = me.threadIds;
  const sent = async () =>
    (await service.control<{ method: string }[]>(`/arrivals?path=/chat/threads/${threadId}/messages`)).filter(
      ({ method }) => method === 'POST',
    ).length;
  const [field, send] = [page.getByTestId('j5-input'), page.getByTestId('j5-send')];
  await phone({ lang: 'en', account: me });
  await simulate(page, { face: { trace: 'turn', speed: 8 }, permissions: { camera: { status: 'granted' } } });

  await page.goto(`/chat/${threadId}`);
  await field.fill('Hello there');
  await send.click();
  await page.getByRole('button', { name: 'Verify with a selfie' }).click();
  await expect(page).toHaveURL(/\/selfie/);
  await expect(page).toHaveURL(/\/chat\//);
  await send.click();
  await expect(page.getByTestId('j2b-sheet-ok')).toHaveText('Got it');

  await service.control('/verification', { memberId: me.memberId, decision: 'approve' });
  await expect(page.getByTestId('j2b-sheet')).toHaveCount(0);
  expect(await sent()).toBe(0);
  await expect(field).toHaveValue('Hello there');
  await send.click();
  await expect.poll(sent).toBe(1);

  await page.route('**/verification/status', (route) => route.abort());
  await page.reload();
  await field.fill('Still here');
  await send.click();
  await expect.poll(sent).toBe(2);
});
