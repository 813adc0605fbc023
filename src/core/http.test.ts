import { afterAll, beforeEach, expect, test, vi } from 'vitest';

import { ApiError, NetworkError } from './errors';
import { createHttp, type HttpConfig } from './http';
import { startTestService } from './test-service';

const service = await startTestService();
afterAll(() => service.stop());

let token: string | null;
const refresh = vi.fn<() => Promise<boolean>>();
const onGate = vi.fn();
const onRestricted = vi.fn();
const onSessionEnded = vi.fn();

const client = (extra: Partial<HttpConfig> = {}) =>
  createHttp({
    baseUrl: service.url,
    headers: () => ({ 'x-common': 'yes' }),
    token: () => token,
    refresh,
    onGate,
    onRestricted,
    onSessionEnded,
    ...extra,
  });

beforeEach(() => {
  vi.resetAllMocks();
  service.arrivals.length = 0;
  service.answer(() => ({ status: 200, body: { fine: true } }));
  token = 'old';
  refresh.mockImplementation(async () => {
    token = 'new';
    return true;
  });
});

/** Answers only the renewed token. */
const onlyNew = () =>
  service.answer(({ headers }) =>
    headers.authorization === 'Bearer new'
      ? { status: 200, body: { fine: true } }
      : { status: 401, body: { code: 'expired' } },
  );

test.each([
  ['/people', { q: 'a b&ا', cursor: null, n: 0 }, '/people?q=a%20b%26%D8%A7&n=0'],
  ['/people?x=1', { q: 'a' }, '/people?x=1&q=a'],
  ['/people', { cursor: undefined }, '/people'],
])('the query of %s %j', async (path, query, asked) => {
  await client().get(path, { query });
  expect(service.arrivals[0].path).toBe(asked);
});

test('a body is JSON, and no body has no content type', async () => {
  await client().post('/a', { text: 'سلام' }, { headers: { 'x-common': 'own', authorization: 'x' } });
  await client().post('/b');
  const [withBody, without] = service.arrivals;
  expect(withBody.body).toEqual({ text: 'سلام' });
  expect(withBody.headers).toMatchObject({ 'content-type': 'application/json', 'x-common': 'own' });
  expect(without.body).toBe('');
  expect(without.headers['content-type']).toBeUndefined();
  expect(without.headers).toMatchObject({ authorization: 'Bearer old', 'x-common': 'yes' });
});

test('requests refused together share one renewal and are sent once more', async () => {
  onlyNew();
  const http = client();
  const answers = await Promise.all(['/1', '/2', '/3'].map((path) => http.get(path)));
  expect(answers).toEqual([{ fine: true }, { fine: true }, { fine: true }]);
  expect(refresh).toHaveBeenCalledTimes(1);
  expect(service.arrivals).toHaveLength(6);
});

test('a refusal that comes after the renewal needs no second one', async () => {
  const http = client();
  service.answer(({ headers }) => {
    const refused = headers.authorization === 'Bearer old';
    token = 'new';
    return refused ? { status: 401 } : { status: 200, body: { fine: true } };
  });
  await expect(http.get('/any')).resolves.toEqual({ fine: true });
  expect(refresh).not.toHaveBeenCalled();
});

test.each([
  ['no token to be had', async () => false, 1, 1],
  ['the new token refused as well', async () => true, 2, 0],
])('a 401 with %s', async (_, renewal, sent, ended) => {
  refresh.mockImplementation(renewal);
  service.answer(() => ({ status: 401, body: { code: 'expired' } }));
  await expect(client().get('/any')).rejects.toMatchObject({ status: 401, code: 'expired' });
  expect(onSessionEnded).toHaveBeenCalledTimes(ended);
  expect(service.arrivals).toHaveLength(sent);
});

test('a renewal without verdict reaches the caller and ends nothing', async () => {
  refresh.mockRejectedValue(new NetworkError('offline'));
  service.answer(() => ({ status: 401 }));
  await expect(client().get('/any')).rejects.toBeInstanceOf(NetworkError);
  expect(onSessionEnded).not.toHaveBeenCalled();
});

test('an open request renews nothing', async () => {
  service.answer(() => ({ status: 401 }));
  await expect(client().get('/any', { auth: false })).rejects.toBeInstanceOf(NetworkError);
  expect(refresh).not.toHaveBeenCalled();
  expect(service.arrivals[0].headers.authorization).toBeUndefined();
});

test.each([
  [200, 'old'],
  [401, 'old'],
  [401, null],
])(
  'an answer %d to one member (token %s) is not told to the next, nor asked for again',
  async (status, own) => {
    let session = 1;
    token = own;
    service.answer(() => {
      session++;
      token = 'next member';
      return { status, body: {} };
    });
    await expect(client({ session: () => session }).post('/message')).rejects.toBeInstanceOf(NetworkError);
    expect(service.arrivals).toHaveLength(1);
  },
);

test.each([
  [
    503,
    { code: 'maintenance', retryAfterSec: 60 },
    () => expect(onGate).toHaveBeenCalledWith({ kind: 'maintenance', retryAfterSec: 60 }),
  ],
  [503, { code: 'busy' }, () => expect(onGate).not.toHaveBeenCalled()],
  [426, '', () => expect(onGate).toHaveBeenCalledWith({ kind: 'update' })],
  [403, { code: 'account_suspended' }, () => expect(onRestricted).toHaveBeenCalled()],
])('%d %j raises its gate and still fails', async (status, body, raised) => {
  service.answer(() => ({ status, body }));
  await expect(client().get('/any')).rejects.toMatchObject({ status });
  raised();
});

test.each([
  [500, '', { code: 'http_500', retryable: true }],
  [500, { code: 'x', retryable: false }, { code: 'x', retryable: false }],
  [502, '<html>', { code: 'http_502', retryable: true }],
  [404, { code: 'not_found' }, { code: 'not_found', retryable: false }],
])('the error of %d %j', async (status, body, error) => {
  service.answer(() => ({ status, body }));
  const failure = await client()
    .get('/any')
    .catch((thrown: unknown) => thrown as Error);
  expect(failure).toBeInstanceOf(ApiError);
  expect(failure).toMatchObject(error);
});

test.each([
  ['a filter page for an answer', { status: 200, body: '<html>Access denied</html>' }],
  ['an answer that was cut off', { status: 200, body: '{"half":' }],
  ["a proxy's refusal", { status: 403, body: '<html>Forbidden</html>' }],
  ['a refusal without a reason', { status: 404, body: {} }],
])('%s is no word of the service', async (_, answer) => {
  service.answer(() => answer);
  await expect(client().post('/report')).rejects.toBeInstanceOf(NetworkError);
  await expect(client().find('/call')).rejects.toBeInstanceOf(NetworkError);
  await expect(client().tell('POST', '/block')).rejects.toBeInstanceOf(NetworkError);
});

test.each([{ status: 204 }, { status: 200, body: ' ' }, { status: 200, body: 'null' }])(
  'an empty answer %j is enough only where no record is read',
  async (answer) => {
    service.answer(() => answer);
    await expect(client().get('/profile')).rejects.toBeInstanceOf(NetworkError);
    await expect(client().find('/call')).resolves.toBeNull();
    await expect(client().tell('POST', '/block')).resolves.toBeUndefined();
  },
);

test.each(['"ok"', 'true', '0'])(
  'the answer %s will do where nothing is read, and is no record',
  async (body) => {
    service.answer(() => ({ status: 200, body }));
    await expect(client().tell('POST', '/block')).resolves.toBeUndefined();
    await expect(client().post('/profile')).rejects.toBeInstanceOf(NetworkError);
    await expect(client().find('/call')).rejects.toBeInstanceOf(NetworkError);
  },
);

test.each([
  ['an answer that never comes', () => new Promise<never>(() => {})],
  ['a body that stalls', () => ({ status: 200, stalls: true })],
])('%s ends with the time limit, and earlier when the caller cancels', async (_, answer) => {
  service.answer(answer);
  await expect(client({ timeoutMs: 40 }).get('/any')).rejects.toMatchObject({ kind: 'timeout' });

  const control = new AbortController();
  const asked = client().get('/any', { signal: control.signal });
  setTimeout(() => control.abort(), 40);
  await expect(asked).rejects.toMatchObject({ name: 'AbortError' });
});

test('no service, no answer', async () => {
  await expect(client({ baseUrl: 'http://127.0.0.1:1' }).get('/any')).rejects.toMatchObject({
    name: 'NetworkError',
    kind: 'offline',
    cause: expect.any(Error),
  });
});
