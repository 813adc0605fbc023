import { beforeEach, expect, test, vi } from 'vitest';

import { useSession } from '@/core/session';

import { presentOnOpen, sheetClosed } from './open-sheets';

const shown: string[] = [];
const ask = (key: 'birthday' | 'mutual' | 'notifications') => presentOnOpen(key, () => shown.push(key));

beforeEach(() => {
  vi.useFakeTimers();
  shown.length = 0;
  useSession.setState({ status: 'signedIn' });
  useSession.setState({ status: 'signedOut' });
});

test('gathers, then shows one at a time, the most urgent first', () => {
  ask('notifications');
  vi.advanceTimersByTime(300);
  ask('birthday');
  ask('birthday');
  vi.advanceTimersByTime(400);
  expect(shown).toEqual(['birthday']);

  ask('mutual');
  vi.advanceTimersByTime(5000);
  expect(shown).toEqual(['birthday']);

  sheetClosed('birthday');
  vi.advanceTimersByTime(0);
  expect(shown).toEqual(['birthday', 'mutual']);

  sheetClosed('notifications');
  sheetClosed('mutual');
  vi.runAllTimers();
  expect(shown).toEqual(['birthday', 'mutual']);
});

test('nothing of a member who left opens for the next one', () => {
  useSession.setState({ status: 'signedIn' });
  ask('mutual');
  useSession.setState({ status: 'signedOut' });
  vi.runAllTimers();
  expect(shown).toEqual([]);
});
