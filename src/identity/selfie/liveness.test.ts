import { expect, test } from 'vitest';

import { samplesOf, type TraceName } from '@/platform/rehearsal/face-traces';
import type { Face, LivenessSample } from '@/platform/types';

import { holdSecondsLeft, start, step, type LivenessMode } from './liveness';

const run = (mode: LivenessMode, samples: LivenessSample[]) => samples.reduce(step, start(mode));

/** Readings `every` ms apart; null is one without a face. */
const readings = (faces: (Partial<Face> | null)[], every = 500): LivenessSample[] =>
  faces.map((face, i) => ({
    t: 1_000_000 + i * every,
    frameW: 400,
    frameH: 800,
    faces: face
      ? [{ yaw: 0, pitch: 0, roll: 0, leftEye: 1, rightEye: 1, x: 0, y: 0, w: 0, h: 0, ...face }]
      : [],
  }));

const eyes = (value: number | null) => ({ leftEye: value, rightEye: value });
const BLINKS = [eyes(0), {}, eyes(0), {}];
const times = <T>(n: number, item: T) => Array<T>(n).fill(item);

test.each<[TraceName, LivenessMode, string, number]>([
  ['turn', 'turn', 'done', 6333],
  ['turn', 'blink', 'aiming', 7533],
  ['turn-incomplete', 'turn', 'aiming', 7933],
  ['blink', 'turn', 'aiming', 4933],
  ['blink', 'blink', 'done', 4133],
  ['blink-moving', 'blink', 'done', 4733],
  ['dark', 'turn', 'retry', 5000],
  ['glasses', 'blink', 'retry', 3000],
  ['two-faces', 'blink', 'retry', 5000],
])('the trace "%s" judged as %s ends %s at %i ms', (trace, mode, phase, lastT) => {
  expect(run(mode, samplesOf(trace))).toMatchObject({ phase, lastT });
});

test.each<LivenessMode>(['turn', 'blink'])('a photo held before the camera never passes as %s', (mode) => {
  expect(run(mode, readings(times(100, {}))).phase).toBe('aiming');
});

test.each([
  ['each side is half', [0, 35, 0], 0.5, 'aiming'],
  ['the face must be back, and 10 degrees is not', [0, -20, 20, 10], 1, 'aiming'],
  ['back below 10 degrees it is done', [0, -20, 20, 9], 1, 'done'],
  ['nothing counts before the face has looked at the camera', [25, -25, 0, 10], 0.25, 'aiming'],
  ['a face lost on the way keeps its progress', [0, 20, null, -20, 0], 1, 'done'],
])('turning: %s', (_, yaws, progress, phase) => {
  const faces = yaws.map((yaw) => (yaw === null ? null : { yaw }));
  expect(run('turn', readings(faces))).toMatchObject({ progress, phase });
});

test.each([
  ['0.25 is not shut', [eyes(0.25), {}], 0],
  ['0.7 is not open again', [eyes(0), eyes(0.7)], 0],
  ['a wink is none', [{ leftEye: 0 }, {}], 0],
  [
    'one known eye decides alone',
    [
      { leftEye: null, rightEye: 0.1 },
      { leftEye: 0.9, rightEye: null },
    ],
    1,
  ],
  ['unknown eyes neither end nor cancel one', [eyes(0), eyes(null), {}], 1],
])('blinking: %s', (_, faces, blinks) => {
  expect(run('blink', readings(faces)).blinks).toBe(blinks);
});

test.each([
  ['6 degrees', { yaw: 6, pitch: -6 }, 1000],
  ['more in pitch', { pitch: 6.1 }, 0],
  ['a step aside', { x: 25 }, 0],
  ['as far down, which is less of the frame', { y: 25 }, 1000],
  ['a lost face', null, 0],
])('holding, after %s', (_, face, holdMs) => {
  const state = run('blink', readings([...BLINKS, {}, {}, face]));
  expect(state).toMatchObject({ phase: 'holding', holdMs });
  expect(holdSecondsLeft(state)).toBe(holdMs ? 1 : 2);
});

test('a pause between readings counts half a second, a clock set back nothing', () => {
  expect(run('turn', readings([null, null], 60_000)).lostMs).toBe(500);
  expect(run('turn', readings([null, null], -60_000)).lostMs).toBe(0);
});

test('an attempt that has ended stays the same record', () => {
  const ended = run('turn', samplesOf('dark'));
  expect(step(ended, samplesOf('turn')[0])).toBe(ended);
});
