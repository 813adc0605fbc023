import { expect, test } from './fixtures';

const HOUR = 3_600_000;

test('on a phone that is an hour slow, what could not be sent stays under what was said before', async ({
  page,
  phone,
  account,
  service,
}) => {
  await page.clock.install({ time: Date.now() - HOUR });
  const me = await account({ verified: true });
  const { memberId: peer } = await account({ gender: 'man' });
  const { threadId } = await service.control('/threads', {
    members: [me.memberId, peer],
    messages: ['Hello', 'Are you there?'],
  });
  await phone({ lang: 'en', account: me });
  await page.goto(`/chat/${threadId}`);

  const path = `/chat/threads/${threadId}/messages`;
  await service.control('/faults', { path, method: 'POST', status: 422, code: 'invalid_request' });
  await page.getByTestId('j5-input').fill('Yes!');
  await page.getByTestId('j5-send').click();
  const unsent = page.getByTestId(/^j5-outbox-/);
  await expect(unsent).toContainText('Didn’t send');
  const before = (await page.getByText('Are you there?').boundingBox())!;
  expect((await unsent.boundingBox())!.y).toBeGreaterThan(before.y);
});
