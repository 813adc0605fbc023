import { io } from 'socket.io-client';
import { expect, onTestFinished, test } from 'vitest';

import { client, url } from '../test-service';

const { api, control } = client;

function connect(auth: object, origin?: string) {
  const extraHeaders = origin ? { origin } : undefined;
  const socket = io(url, { path: '/ws', transports: ['websocket'], reconnection: false, auth, extraHeaders });
  onTestFinished(() => void socket.disconnect());
  return new Promise<typeof socket | null>((done) => {
    socket.on('connect', () => done(socket));
    socket.on('connect_error', () => done(null));
  });
}

test('no handshake, event or page from elsewhere can bring the service down', async () => {
  const { accessToken: token } = await control('/accounts', { verified: true });
  const odd = { toString: 1 };
  await connect({ token: odd });
  const socket = (await connect({ token }))!;
  for (const event of ['typing', 'call:signal', 'heartbeat'])
    for (const payload of [
      undefined,
      null,
      5,
      odd,
      { threadId: odd, callId: odd, signal: null },
      { signal: odd },
    ])
      socket.emit(event, payload);
  expect(await connect({ token }, 'https://elsewhere.example')).toBeNull();
  expect(await connect({ token }, 'http://localhost:8081')).not.toBeNull();
  expect((await api('GET', '/profile/me', undefined, token)).status).toBe(200);
  expect(socket.connected).toBe(true);
});
