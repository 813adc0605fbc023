import { onlineManager } from '@tanstack/react-query';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';

import { watchOffline } from './use-offline-banner';

beforeEach(() => void vi.useFakeTimers());
afterEach(() => vi.useRealTimers());

test('only a break of a second and a half counts as offline', () => {
  onlineManager.setOnline(false);
  let offline = false;
  const stop = watchOffline((value) => (offline = value));
  const after = (ms: number) => {
    vi.advanceTimersByTime(ms);
    return offline;
  };

  expect(after(1499)).toBe(false);
  expect(after(1)).toBe(true);

  onlineManager.setOnline(true);
  expect(offline).toBe(false);

  onlineManager.setOnline(false);
  after(1400);
  onlineManager.setOnline(true);
  onlineManager.setOnline(false);
  expect(after(1400)).toBe(false);
  expect(after(100)).toBe(true);

  onlineManager.setOnline(true);
  onlineManager.setOnline(false);
  stop();
  expect(after(5000)).toBe(false);
});
