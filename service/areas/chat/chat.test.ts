import sharp from 'sharp';
import { io, type Socket } from 'socket.io-client';
import { afterAll, expect, test, vi } from 'vitest';

import { client, url } from '../../test-service';

const sockets: Socket[] = [];
afterAll(() => {
  for (const socket of sockets) socket.disconnect();
});

async function connect(token: string) {
  const socket = io(url, { path: '/ws', transports: ['websocket'], auth: { token } });
  sockets.push(socket);
  const heard: [string, any][] = [];
  socket.onAny((event, payload) => heard.push([event, payload]));
  socket.on('disconnect', (reason) => heard.push(['disconnect', reason]));
  await new Promise<void>((resolve) => socket.once('connect', resolve));
  return { heard };
}

async function pair() {
  const ana = await client.control('/accounts', { firstName: 'Ana', verified: true });
  const ben = await client.control('/accounts', { firstName: 'Ben', gender: 'man', verified: true });
  const { threadId } = await client.control('/threads', { members: [ana.memberId, ben.memberId] });
  return { ana, ben, path: `/chat/threads/${threadId}` };
}

test('a message sent again after a lost answer stays one message', async () => {
  const { ana, ben, path } = await pair();
  const phone = await connect(ben.accessToken);
  const message = { body: 'سلام', clientId: 'c1' };

  await client.control('/faults', { path: `${path}/messages`, failure: 'lost' });
  await expect(client.api('POST', `${path}/messages`, message, ana.accessToken)).rejects.toThrow();
  const sent = await client.api('POST', `${path}/messages`, message, ana.accessToken);
  expect(sent.body).toMatchObject({ ...message, status: 'sent', authorId: ana.memberId });

  const history = await client.api('GET', `${path}/messages`, undefined, ben.accessToken);
  expect(history.body.items.map(({ id }: { id: string }) => id)).toEqual([sent.body.id]);
  await vi.waitFor(() => expect(phone.heard.map(([event]) => event)).toContain('notification'));
  expect(phone.heard.filter(([event]) => event === 'message')).toHaveLength(1);
  expect(phone.heard).toContainEqual(['unread', { total: 1 }]);
});

test('reading clears the count and the dot, and tells the author', async () => {
  const { ana, ben, path } = await pair();
  const author = await connect(ana.accessToken);
  const send = async (body: string) =>
    (await client.api('POST', `${path}/messages`, { body, clientId: body }, ana.accessToken)).body;
  const shown = await send('Hi');
  const sent = await send('Came while the phone said what it had shown');
  const dots = () => client.api('GET', '/notifications/dots', undefined, ben.accessToken);
  await client.api('POST', `${path}/read`, { readThroughMessageId: shown.id }, ben.accessToken);
  expect((await client.api('GET', '/chat/unread', undefined, ben.accessToken)).body.total).toBe(1);
  expect((await dots()).body.paths).toHaveLength(1);

  await client.api('POST', `${path}/read`, undefined, ben.accessToken);
  await vi.waitFor(() =>
    expect(author.heard).toContainEqual(['read', { threadId: sent.threadId, readThroughMessageId: sent.id }]),
  );
  expect((await dots()).body.paths).toEqual([]);
  expect((await client.api('GET', '/chat/unread', undefined, ben.accessToken)).body.total).toBe(0);
});

test('what upsets needs a second yes, and a closed conversation takes nothing', async () => {
  const { ana, ben, path } = await pair();
  const send = (fields: object) =>
    client.api('POST', `${path}/messages`, { body: 'You idiot', clientId: 'c1', ...fields }, ana.accessToken);
  expect((await send({})).body.code).toBe('tone_check');
  expect((await send({ confirmTone: true })).body.flags).toEqual(['tone']);
  await client.api('POST', `${path}/end`, {}, ben.accessToken);
  expect((await send({ clientId: 'c2', body: 'Wait' })).body.code).toBe('thread_ended');
});

test('history is paged both ways around a message', async () => {
  const { ana, ben } = await pair();
  const members = [ana.memberId, ben.memberId];
  const { threadId } = await client.control('/threads', { members, messages: 100 });
  const page = async (query = '') =>
    (await client.api('GET', `/chat/threads/${threadId}/messages${query}`, undefined, ana.accessToken)).body;

  const newest = await page();
  expect(newest.items.at(-1).body).toBe('Message 100');
  expect(newest.newerCursor).toBeUndefined();
  const older = await page(`?cursor=${newest.nextCursor}`);
  expect(older.items.at(-1).body).toBe('Message 70');

  const around = await page(`?around=${older.items[0].id}`);
  expect(around.anchorId).toBe(older.items[0].id);
  const bodies = around.items.map(({ body }: { body: string }) => body);
  expect(bodies).toContain('Message 41');
  const newer = await page(`?after=${around.newerCursor}`);
  expect(newer.items[0].body).toBe(`Message ${Number(bodies.at(-1).slice(8)) + 1}`);
});

test('a socket with a dead token is let in and closed by the service', async () => {
  const { heard } = await connect('nobody');
  await vi.waitFor(() => expect(heard).toEqual([['disconnect', 'io server disconnect']]));
});

test('a photo is taken once, loses what its camera added, and gets its address a moment later', async () => {
  const { ana, ben, path } = await pair();
  const photo = await sharp({ create: { width: 60, height: 40, channels: 3, background: 'teal' } })
    .withExif({ IFD0: { Make: 'Telltale' } })
    .jpeg()
    .toBuffer();
  async function send(bytes: Buffer, token = ana.accessToken) {
    const body = new FormData();
    body.append('clientId', 'c1');
    body.append('file', new Blob([new Uint8Array(bytes)]), 'photo.jpg');
    const headers = { authorization: `Bearer ${token}` };
    return (await fetch(`${url}/v1${path}/messages/image`, { method: 'POST', headers, body })).json();
  }

  expect(await send(photo.subarray(0, 30))).toMatchObject({ code: 'unsupported_media' });
  const stranger = await client.control('/accounts', { verified: true });
  expect(await send(photo, stranger.accessToken)).toMatchObject({ code: 'thread_not_found' });
  const [first, second] = await Promise.all([send(photo), send(photo)]);
  expect(first).toMatchObject({ id: second.id, image: { url: null, width: 60, height: 40 } });

  await client.control('/clock', { advanceMs: 2_000 });
  const { items } = (await client.api('GET', `${path}/messages`, undefined, ben.accessToken)).body;
  expect(items).toHaveLength(1);
  expect(await (await fetch(items[0].image.url)).text()).not.toContain('Telltale');
});

test('only a verified member writes', async () => {
  const [ana, ben] = [await client.control('/accounts', {}), await client.control('/accounts', {})];
  const { threadId } = await client.control('/threads', { members: [ana.memberId, ben.memberId] });
  const message = { body: 'Hi', clientId: 'c1' };
  const { body } = await client.api('POST', `/chat/threads/${threadId}/messages`, message, ana.accessToken);
  expect(body.code).toBe('verification_required');
});

test('a search finds names and the newest messages, in own conversations only', async () => {
  const { ana, ben } = await pair();
  const members = [ana.memberId, ben.memberId];
  await client.control('/threads', { members, messages: 60 });
  await client.control('/threads', { members, messages: ['كتاب‌هاي قديمي'] });
  const search = async (q: string, token = ana.accessToken) =>
    (await client.api('GET', `/search/conversations?q=${encodeURIComponent(q)}`, undefined, token)).body;

  const many = await search('mess');
  expect(many).toMatchObject({ threads: [], more: true });
  expect(many.messages[0]).toMatchObject({ snippet: 'Message 60', ranges: [[0, 7]], mine: true });
  expect((await search('قدیمی')).messages).toMatchObject([{ mine: false, ranges: [[9, 14]] }]);
  expect((await search('ben')).threads).toHaveLength(3);
  const stranger = await client.control('/accounts', {});
  expect((await search('mess', stranger.accessToken)).messages).toEqual([]);
});

test('one of the town reads, types and answers', { timeout: 15_000 }, async () => {
  const ana = await client.control('/accounts', { verified: true });
  const { threadId } = await client.control('/threads', { members: [ana.memberId, 'niloufar'] });
  const { heard } = await connect(ana.accessToken);
  await client.api(
    'POST',
    `/chat/threads/${threadId}/messages`,
    { body: 'مرسی', clientId: 'c1' },
    ana.accessToken,
  );
  await vi.waitFor(
    () =>
      expect(
        heard
          .map(([event]) => event)
          .filter((event) => event !== 'points')
          .slice(0, 4),
      ).toEqual(['read', 'reaction', 'typing', 'message']),
    10_000,
  );
});
