import { expect, test, vi } from 'vitest';

import { createClient } from '../../client';
import { DAY } from '../../kit/time';
import { startService } from '../../server';
import { client, url } from '../../test-service';

const JPEG = new Uint8Array([0xff, 0xd8, 0xff, 0xe0, 0, 0]);
const QUESTION = { topic: 'account', body: 'My name is wrong' };

async function member(wish = {}, origin = url) {
  const { api, control } = createClient(origin);
  const { memberId, accessToken } = await control('/accounts', { firstName: 'Sara', ...wish });
  const authorization = `Bearer ${accessToken}`;
  const send = (method: string, path: string, body?: unknown) =>
    api(method, `/support${path}`, body, accessToken);
  return {
    memberId,
    send,
    open: async (ticket = {}) => (await send('POST', '/tickets', { ...QUESTION, ...ticket })).body,
    thread: async (id: string) => (await send('GET', `/tickets/${id}`)).body,
    again: (path: string, body: object, key: string) =>
      fetch(`${origin}/v1/support${path}`, {
        method: 'POST',
        headers: { authorization, 'content-type': 'application/json', 'idempotency-key': key },
        body: JSON.stringify(body),
      }),
    async attach() {
      const body = new FormData();
      body.append('file', new Blob([JPEG]), 'screenshot.jpg');
      const answer = await fetch(`${origin}/v1/support/attachments`, {
        method: 'POST',
        headers: { authorization },
        body,
      });
      return (await answer.json()).uploadId;
    },
    notices: async () => (await api('GET', '/notifications', undefined, accessToken)).body,
  };
}

test('a ticket, its picture and its data file are for their owner only', async () => {
  const [owner, other] = await Promise.all([member(), member()]);
  const screenshotUploadId = await owner.attach();
  expect(await other.open({ screenshotUploadId })).toMatchObject({ code: 'attachment_not_found' });

  const { id } = await owner.open({ screenshotUploadId });
  await client.control(`/support/tickets/${id}/answer`, { body: 'Here it is', withData: true });
  expect((await owner.thread(id)).messages[0].attachment.url).toMatch(/\/media\//);
  expect(await owner.open({ screenshotUploadId })).toMatchObject({ code: 'attachment_not_found' });

  for (const [method, path, body] of [
    ['GET', ''],
    ['POST', '/messages', { body: 'Hello' }],
    ['POST', '/resolve', { solved: true }],
    ['POST', '/export', {}],
  ] as const) {
    expect((await other.send(method, `/tickets/${id}${path}`, body)).body.code).toBe('ticket_not_found');
  }
  expect((await other.send('GET', '/tickets')).body).toEqual([]);
});

test('an answer is told by a notice that names its ticket, and can close and reopen it', async () => {
  const me = await member();
  const { id } = await me.open();
  const state = async () => {
    const [{ answered }] = (await me.send('GET', '/tickets')).body;
    const thread = await me.thread(id);
    return [thread.state, thread.resolution, answered];
  };
  expect(await state()).toEqual(['open', null, false]);

  await client.control(`/support/tickets/${id}/answer`, { body: 'We changed it' });
  expect(await state()).toEqual(['pending_user', null, true]);
  expect((await me.notices())[0]).toMatchObject({
    kind: 'support_reply',
    body: '',
    destination: { screenId: 'APP-SUPPORT-TICKET-DETAIL', params: { ticketId: id } },
  });

  await me.send('POST', `/tickets/${id}/resolve`, { solved: true });
  expect(await state()).toEqual(['closed', 'solved', true]);
  await me.send('POST', `/tickets/${id}/messages`, { body: 'It is wrong again' });
  expect(await state()).toEqual(['open', null, false]);
});

test('what is sent again after a lost answer stands there once', async () => {
  const me = await member();
  const first = await (await me.again('/tickets', QUESTION, 'k1')).json();
  expect(await (await me.again('/tickets', QUESTION, 'k1')).json()).toEqual(first);
  await me.again(`/tickets/${first.id}/messages`, { body: 'And my age' }, 'k2');
  await me.again(`/tickets/${first.id}/messages`, { body: 'And my age' }, 'k2');
  expect((await me.thread(first.id)).messages).toHaveLength(2);
  expect((await me.send('GET', '/tickets')).body).toHaveLength(1);

  const visitor = { ...QUESTION, contact: 'sara@example.com' };
  const receipt = await (await me.again('/public/tickets', visitor, 'k3')).json();
  expect(await (await me.again('/public/tickets', visitor, 'k3')).json()).toEqual(receipt);
  expect(receipt.ref).not.toBe(first.ref);
});

test('a data file holds what the member wrote and opens once, until its time is up', async () => {
  const me = await member({ firstName: 'نیلوفر', filled: true, greeted: true });
  const asMe = (path: string, body = {}) =>
    client.control(`/as/${me.memberId}`, { method: 'POST', path, body });
  await client.control(`/restrictions/${me.memberId}`, { decision: 'suspend' });
  await asMe('/account/restriction/appeals', { message: 'It was not me' });
  const { id } = await me.open({ topic: 'data_request' });
  const prepare = () =>
    client.control(`/support/tickets/${id}/answer`, { body: 'Your file is ready', withData: true });
  const address = async () => (await me.send('POST', `/tickets/${id}/export`, {})).body;

  await prepare();
  expect((await me.thread(id)).exportLink.expiresAt).toBeTruthy();
  const lost = await address();
  const { url: given } = await address();
  expect((await fetch(lost.url)).status).toBe(404);
  const data = await (await fetch(given)).json();
  expect(data.profile.profile.first_name).toBe('نیلوفر');
  expect(data.conversations.length).toBeGreaterThan(0);
  expect(data.tickets[0].messages[0].body).toBe(QUESTION.body);
  expect(data.appeals).toMatchObject([{ message: 'It was not me' }]);

  expect((await fetch(given)).status).toBe(410);
  expect(await address()).toMatchObject({ code: 'export_used' });
  expect(await me.thread(id)).toMatchObject({ exportLink: null, exportGone: true });

  await prepare();
  await client.control('/clock', { advanceMs: 4 * DAY });
  const path = `/support/tickets/${id}/export`;
  const late = await client.control(`/as/${me.memberId}`, { method: 'POST', path, body: {} });
  expect(late.body).toMatchObject({ code: 'export_expired' });
  await client.control('/clock', { at: null });
});

test.each([
  ['an empty message', '/tickets', { ...QUESTION, body: ' \n ' }, 400, 'invalid_request'],
  ['a long message', '/tickets', { ...QUESTION, body: 'x'.repeat(501) }, 400, 'invalid_request'],
  ['a foreign reference', '/tickets', { ...QUESTION, errorRef: 'QRL-ILOU' }, 400, 'invalid_request'],
  ['no contact', '/public/tickets', { ...QUESTION, contact: '12345' }, 422, 'invalid_contact'],
])('refuses %s', async (_, path, body, status, code) => {
  expect(await (await member()).send('POST', path, body)).toMatchObject({ status, body: { code } });
});

test('a suspended member is still heard', async () => {
  const me = await member({ suspended: true });
  const { id } = await me.open();
  expect((await me.send('GET', '/tickets')).body[0].id).toBe(id);
});

test('under npm start the team answers by itself, to a request for data with the file', async () => {
  const alone = await startService({ port: 0, quiet: true, staffAfterMs: 50 });
  const me = await member({}, alone.url);
  const { id } = await me.open({ topic: 'data_request' });
  await vi.waitFor(async () => expect((await me.thread(id)).exportLink).toBeTruthy());
  await me.send('POST', `/tickets/${id}/messages`, { body: 'Thank you' });
  await vi.waitFor(async () => expect((await me.thread(id)).messages).toHaveLength(4));
  expect((await me.thread(id)).messages.map(({ author }: { author: string }) => author)).toEqual([
    'user',
    'team',
    'user',
    'team',
  ]);
  await alone.stop();
});
