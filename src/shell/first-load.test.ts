import { expect, test, vi } from 'vitest';

import { ApiError, NetworkError } from '@/core/errors';

import { firstLoadState, storeFirstLoad } from './first-load';

vi.mock('expo-router', () => ({}));

const refused = (status: number, code: string) => new ApiError(status, { code, message: '', ref: '' });
const failed = (error: unknown) =>
  ({ data: undefined, status: 'error', fetchStatus: 'idle', error }) as const;

test.each([
  ['a refetch that fails', { ...failed(refused(500, 'x')), data: null }, 'content'],
  [
    'offline before the first request',
    { ...failed(null), status: 'pending', fetchStatus: 'paused' },
    'network',
  ],
  ['no answer', failed(new NetworkError('timeout')), 'network'],
  ['maintenance', failed(refused(503, 'maintenance')), 'loading'],
  ['an overloaded service', failed(refused(503, 'http_503')), 'server'],
  ['a refusal', failed(refused(404, 'not_found')), 'refused'],
  ['a fault of our own', failed(new TypeError('x')), 'server'],
] as const)('%s', (_, query, state) => {
  expect(firstLoadState(query)).toBe(state);
});

test('an idle store counts as loading, a failed one by its error', () => {
  const store = { generation: 1, error: new NetworkError('offline') };
  expect(firstLoadState(storeFirstLoad({ ...store, status: 'idle' }, () => {}))).toBe('loading');
  expect(firstLoadState(storeFirstLoad({ ...store, status: 'error' }, () => {}))).toBe('network');
});
