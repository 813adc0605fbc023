import { beforeEach, expect, test, vi } from 'vitest';

import { createTapGate, type TapWindow } from './tap-gate';
import { overlayKey, overlayTapScreen, rootTapScreen, routeKey } from './tap-screens';

const track = vi.hoisted(() => vi.fn());
vi.mock('./analytics', () => ({ track }));

const { createTapSurface, tapCtx } = await import('./tap-surface');

test.each([
  [['(tabs)', 'discover'], 'discover'],
  [['(tabs)'], 'index'],
  [['chat', '[id]'], 'chat/_id'],
  [['+not-found', '[...rest]'], 'not-found/_rest'],
  [['a'.repeat(59), 'b'], 'a'.repeat(59)],
])('the key of route %j is %s', (segments, key) => {
  expect(routeKey(segments)).toBe(key);
});

test.each([
  ['sheet', 'birth-date-sheet', 'sheet/birth-date'],
  ['sheet', 'Report User!', 'sheet/report-user'],
  ['dialog', 'dialog', 'dialog'],
  ['overlay', undefined, 'overlay'],
] as const)('the key of %s %s is %s', (kind, name, key) => {
  expect(overlayKey(kind, name)).toBe(key);
});

test('nothing is told of screens with personal details, nor of sheets over them', () => {
  expect(rootTapScreen(routeKey(['(arrival)', 'signup', 'birth-date']))).toBeNull();
  expect(overlayTapScreen('sheet/preferences', 'discover')).toBeNull();
  expect(overlayTapScreen('sheet/report', 'profile/about')).toBeNull();
  expect(overlayTapScreen('sheet/report', 'discover')).toBe('sheet/report');
});

test('a burst on one spot is told as rage, refused taps included', () => {
  const gate = createTapGate({ initial: null, onCount: () => {} });
  const at = (t: number, x = 0) => gate({ x, y: 0, t });
  expect([at(0), at(100), at(200)]).toEqual([
    { send: true, rage: false },
    { send: false, rage: false },
    { send: true, rage: true },
  ]);
  expect(at(400, 25).rage).toBe(false);
  expect(at(1_100).rage).toBe(false);
});

test('an hour has three hundred taps, also over a restart', () => {
  let stored: TapWindow | null = null;
  const open = () => createTapGate({ initial: stored, onCount: (window) => (stored = window) });
  const taps = (gate: ReturnType<typeof open>, count: number, from: number) =>
    Array.from({ length: count }, (_, i) => gate({ x: 0, y: 0, t: from + i * 1_000 }).send).filter(Boolean)
      .length;
  expect(taps(open(), 200, 0)).toBe(200);
  expect(taps(open(), 200, 300_000)).toBe(100);
  expect(taps(open(), 1, 3_600_000)).toBe(1);
});

const spot = (pageX: number, pageY = 0) => ({ pageX, pageY });
const down = (x: number, fingers = 1) => ({
  nativeEvent: { touches: Array(fingers).fill(spot(x)), changedTouches: [spot(x)] },
});
const up = (x: number) => ({ nativeEvent: { touches: [], changedTouches: [spot(x)] } });

function surface(screen: string) {
  const made = createTapSurface(() => screen);
  made.onLayout({ nativeEvent: { layout: { width: 390, height: 844 } } });
  return made;
}

beforeEach(() => {
  track.mockClear();
  // A surface shares the throttle with those of earlier tests.
  vi.useFakeTimers({ now: (vi.getMockedSystemTime()?.getTime() ?? Date.now()) + 10_000 });
  tapCtx.allowed = true;
});

test('a tap is told once, by the innermost surface, as a share of its size', () => {
  const [sheet, root] = [surface('sheet/report'), surface('discover')];
  const [start, end] = [down(195), up(200)];
  for (const each of [sheet, root]) each.onTouchStart(start);
  for (const each of [sheet, root]) each.onTouchEnd(end);
  expect(track.mock.calls).toEqual([
    ['ui_tap', { screen: 'sheet/report', x: 0.5, y: 0, rage: false, theme: 'dark', w: 390, h: 844 }],
  ]);
});

test.each([
  ['a drag', 1, 11, 0, true],
  ['a long press', 1, 0, 500, true],
  ['two fingers', 2, 0, 0, true],
  ['a tap without consent', 1, 0, 0, false],
])('%s is not told', (_, fingers, moved, lasted, allowed) => {
  tapCtx.allowed = allowed;
  const root = surface('discover');
  root.onTouchStart(down(100, fingers));
  vi.advanceTimersByTime(lasted);
  root.onTouchEnd(up(100 + moved));
  expect(track).not.toHaveBeenCalled();
});

test('a mouse taps too, but its echo of a touch does not', () => {
  const root = surface('discover');
  const click = () => {
    root.onMouseDown({ nativeEvent: spot(10) });
    root.onMouseUp({ nativeEvent: spot(10) });
  };
  click();
  expect(track).toHaveBeenCalledTimes(1);
  vi.advanceTimersByTime(5_000);
  root.onTouchStart(down(10));
  root.onTouchEnd(up(10));
  vi.advanceTimersByTime(300);
  click();
  expect(track).toHaveBeenCalledTimes(2);
});
