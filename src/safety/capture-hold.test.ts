import { setTimeout as settle } from 'node:timers/promises';
import { expect, test, vi } from 'vitest';

import { sim } from '@/platform/sim';

import { holdCapture } from './capture-hold';

function guard() {
  const holder = { onApplied: vi.fn(), onScreenshot: vi.fn() };
  return { ...holder, release: holdCapture(holder) };
}

test('capture is blocked until the last guard goes, and only the one on top hears a screenshot', async () => {
  const screen = guard();
  const sheet = guard();
  await settle();
  sim.screenshot = 1;
  expect(screen.onScreenshot).not.toHaveBeenCalled();

  sheet.release();
  await settle();
  sim.screenshot = 2;
  expect(sim.captureBlocked).toBe(true);
  expect(screen.onScreenshot).toHaveBeenCalledOnce();
  expect(sheet.onScreenshot).toHaveBeenCalledOnce();

  screen.release();
  await settle();
  expect(sim.captureBlocked).toBe(false);
});

test('a guard that goes before the block has answered leaves nothing behind', async () => {
  const brief = guard();
  await Promise.resolve();
  brief.release();
  await settle();
  expect(brief.onApplied).not.toHaveBeenCalled();
  expect(sim.captureBlocked).toBe(false);
});
