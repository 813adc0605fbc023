import { expect, test, vi } from 'vitest';

import { gate } from '@/core/test-service';
import type { RecorderReading } from '@/platform/media/recorder';

import { createVoiceHold, type VoiceHold } from './voice-hold';

const { startRecording } = vi.hoisted(() => ({ startRecording: vi.fn() }));
vi.mock('@/platform/media/recorder', () => ({ startRecording }));
vi.mock('@/shell/permissions/adapter', () => ({ getPermission: async () => ({ status: 'granted' }) }));
vi.mock('@/shell/permissions/ask', () => ({ ask: vi.fn() }));
vi.mock('@/ui/feedback', () => ({ feedback: vi.fn(), holdQuiet: vi.fn() }));

const settle = () => new Promise((resolve) => setTimeout(resolve));

function setUp(opens?: Promise<void>) {
  const microphone = { open: false, ms: 0, report: (_: RecorderReading) => {} };
  startRecording.mockImplementation(async (report) => {
    await opens;
    Object.assign(microphone, { open: true, report });
    return {
      async stop() {
        microphone.open = false;
        return { file: { uri: 'note' }, ms: microphone.ms };
      },
    };
  });
  const outcomes: unknown[] = [];
  const hold = createVoiceHold();
  hold.onOutcome((outcome) => outcomes.push(typeof outcome === 'string' ? outcome : outcome.durationSec));
  const speak = (ms: number, cut = false) => {
    microphone.ms = ms;
    microphone.report({ ms, level: -30, cut });
  };
  return { hold, speak, microphone, outcomes };
}

type Step = (hold: VoiceHold, speak: (ms: number, cut?: boolean) => void) => void;
const say =
  (ms: number, cut?: boolean): Step =>
  (_, speak) =>
    speak(ms, cut);
const slide =
  (distance: number): Step =>
  (hold) =>
    hold.slide(distance);
const cancel: Step = (hold) => hold.cancel();

test.each<[string, Step[], unknown[]]>([
  ['a hold', [say(1_500), slide(34)], [2]],
  ['a short hold', [say(900)], ['tooShort']],
  ['a slide', [say(3_000), slide(35)], []],
  ['a slide and back', [say(3_000), slide(60), slide(10)], [3]],
  ['a touch that the system takes', [say(3_000), cancel], []],
  ['a microphone that another app takes', [say(3_000, true)], []],
  ['the limit', [say(120_090)], [120]],
  ['the limit during a slide', [slide(60), say(120_000)], []],
])('%s, then the finger is lifted', async (_, steps, expected) => {
  const { hold, speak, microphone, outcomes } = setUp();
  hold.press();
  await settle();
  for (const step of steps) step(hold, speak);
  hold.lift();
  await settle();
  expect(outcomes).toEqual(expected);
  expect(microphone.open).toBe(false);
});

test('a microphone that opens after the finger is gone is closed again', async () => {
  const opens = gate();
  const { hold, microphone, outcomes } = setUp(opens.passed);
  hold.press();
  await settle();
  hold.lift();
  opens.open();
  await settle();
  expect([microphone.open, hold.state.getState().recording, outcomes]).toEqual([false, false, []]);
});
