import { expect, test } from './fixtures';

test('one renewal serves all requests of an expired token', async ({ page, phone, account, service }) => {
  const member = await account();
  await phone({ account: member });
  await page.goto('/home');
  await expect(page.getByTestId('j5-list-empty')).toBeVisible();

  const arrivals = (path = '') => service.control<{ status: number }[]>(`/arrivals?path=${path}`);
  const [all, renewals] = [(await arrivals()).length, (await arrivals('/auth/refresh')).length];
  await service.control('/tokens', { memberId: member.memberId, action: 'expire' });
  await service.control('/faults', { path: '/auth/refresh', delayMs: 300 });
  // It reads several things at once.
  await page.getByTestId('tab-discover').click();
  await expect(page.getByTestId('full-bleed')).toBeVisible();
  const refused = (await arrivals()).slice(all).filter(({ status }) => status === 401);
  expect(refused.length).toBeGreaterThan(1);
  expect(await arrivals('/auth/refresh')).toHaveLength(renewals + 1);
});

test('a message waits for the service and arrives once, whatever gets lost', async ({
  page,
  phone,
  account,
  service,
}) => {
  const [sara, omid] = [await account({ verified: true }), await account({ gender: 'man' })];
  const { threadId } = await service.control('/threads', { members: [sara.memberId, omid.memberId] });
  const waiting = {
    id: 'kept0000000000000000over',
    threadId,
    body: 'فردا می‌بینمت',
    createdAt: Date.now(),
    state: 'queued',
  };
  await phone({ account: sara });
  await page.addInitScript(
    (items) => {
      const key = 'quorel.kept/outbox.v1';
      if (!localStorage.getItem(key)) localStorage.setItem(key, `s:${items}`);
    },
    JSON.stringify([waiting]),
  );

  // First no answer comes at all, then the message is taken but its answer is lost.
  const path = `/chat/threads/${threadId}/messages`;
  await service.control('/faults', { path, method: 'POST', failure: 'drop' });
  await service.control('/faults', { path, method: 'POST', failure: 'lost' });
  await page.goto('/');

  const sent = async () => {
    const history = await service.control(`/as/${omid.memberId}`, { method: 'GET', path });
    return history.body.items.filter(({ body }: { body: string }) => body === waiting.body).length;
  };
  await expect
    .poll(() => page.evaluate(() => localStorage.getItem('quorel.kept/outbox.v1')), { timeout: 30_000 })
    .toBe('s:[]');
  expect(await sent()).toBe(1);
});

test('one request that is refused for ever leaves the member where they are', async ({
  page,
  phone,
  account,
}) => {
  let asked = 0;
  await phone({ account: await account() });
  await page.route('**/v1/chat/unread', (route) => {
    asked++;
    return route.fulfill({ status: 401, json: { code: 'session_expired' } });
  });
  await page.goto('/');
  await expect.poll(() => asked).toBeGreaterThan(1);
  await page.getByTestId('tab-nearby').click();
  await expect(page).toHaveURL('/nearby');
  expect(asked).toBeLessThan(7);
});
