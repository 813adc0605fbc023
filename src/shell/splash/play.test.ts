import { afterEach, beforeEach, expect, test, vi } from 'vitest';

import { sim } from '@/platform/sim';

import { lean, playSplash } from './play';

interface Run {
  to: number;
  ms: number;
  ended?: (finished: boolean) => void;
}

vi.mock('react-native-worklets', () => ({ scheduleOnRN: (fn: () => void) => fn() }));
vi.mock('react-native-reanimated', () => ({
  Easing: { bezier: () => null },
  withTiming: (to: number, { duration }: { duration: number }, ended?: Run['ended']) => ({
    to,
    ms: duration,
    ended,
  }),
  withDelay: (delay: number, run: Run) => ({ ...run, ms: delay + run.ms }),
  withSequence: (...runs: Run[]) => ({ to: runs.at(-1)?.to, ms: runs.reduce((sum, run) => sum + run.ms, 0) }),
}));

/** Jumps to its end when the time of a run is over. */
function animated(value: number) {
  const set = (next: number | Run) => {
    if (typeof next === 'number') value = next;
    else
      setTimeout(() => {
        value = next.to;
        next.ended?.(!cutOff);
      }, next.ms);
  };
  return { get: () => value, set } as never;
}

let cutOff = false;

function start({ reducedMotion = false } = {}) {
  const values = {
    ...{ shown: animated(1), turn: animated(0), wink: animated(1), pose: animated(0) },
    ...{ tx: animated(0), ty: animated(0), lift: animated(0) },
  };
  const began = Date.now();
  const done: number[] = [];
  const splash = playSplash(values, {
    reducedMotion,
    onDone: () => done.push(Date.now() - began),
    onStill: () => {},
  });
  return { done, splash };
}

beforeEach(() => {
  vi.useFakeTimers();
  cutOff = false;
  sim.log = [];
  delete sim.screenReader;
});
afterEach(() => void vi.useRealTimers());

test.each([
  { name: 'full length', doneAt: 6300 },
  { name: 'a wink whose end is never told', cut: true, doneAt: 7300 },
  { name: 'a screen reader', screenReader: true, doneAt: 900 },
  { name: 'reduced motion', reducedMotion: true, doneAt: 900 },
])('$name: done once, after $doneAt ms, with one click', async ({ cut, screenReader, doneAt, ...how }) => {
  cutOff = Boolean(cut);
  sim.screenReader = screenReader;
  const { done } = start(how);
  await vi.advanceTimersByTimeAsync(20_000);
  expect(done).toEqual([doneAt]);
  expect(sim.log).toEqual(['haptic context_click']);
});

test('reduced motion: a start that the phone slept through is over as well', async () => {
  const { done } = start({ reducedMotion: true });
  vi.setSystemTime(Date.now() + 60_000);
  await vi.advanceTimersByTimeAsync(900);
  expect(done).toHaveLength(1);
});

test.each([500, 2000])('nothing happens after it was taken away at %i ms', async (ms) => {
  const { done, splash } = start();
  await vi.advanceTimersByTimeAsync(ms);
  splash.stop();
  await vi.advanceTimersByTimeAsync(20_000);
  expect(done).toEqual([]);
  expect(sim.log).toEqual([]);
});

test('a shaken phone makes the mark wink again, once in a while', async () => {
  const { splash } = start();
  await vi.advanceTimersByTimeAsync(6300);
  sim.log = [];
  const end = splash.followPhone();
  const shake = (strength: number) => (sim.acceleration = { x: strength, y: 0, z: 1 });
  shake(1.5);
  await vi.advanceTimersByTimeAsync(3000);
  expect(sim.log).toEqual([]);
  shake(3);
  await vi.advanceTimersByTimeAsync(3000);
  shake(3);
  await vi.advanceTimersByTimeAsync(10_000);
  expect(sim.log.filter((line) => line.endsWith('context_click'))).toHaveLength(1);
  end();
  shake(3);
  await vi.advanceTimersByTimeAsync(10_000);
  expect(sim.log.filter((line) => line.endsWith('context_click'))).toHaveLength(1);
});

test('the face leans with the phone, at most by 20 degrees', () => {
  const degrees = (beta: number, gamma: number) => ({
    beta: (beta * Math.PI) / 180,
    gamma: (gamma * Math.PI) / 180,
  });
  const held = degrees(40, 0);
  expect(lean(held, held)).toEqual({ x: 0, y: 0, pose: 0 });
  expect(lean(held, degrees(45, 0)).pose).toBeCloseTo(0.5);
  expect(lean(held, degrees(0, 90))).toEqual({ x: 1, y: -1, pose: 1 });
});
