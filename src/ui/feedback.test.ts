import { beforeEach, expect, it, vi } from 'vitest';

const played = vi.hoisted(() => [] as string[]);
vi.mock('@/platform/haptics', () => ({ haptic: async (kind: string) => void played.push(kind) }));
vi.mock('@/platform/media/sound', () => ({
  setUpSound: () => Promise.reject(new Error('no audio mode')),
  loadSound: (asset: string) => ({
    play: () => played.push(String(asset).replace(/.*quorel-(.*)\.wav.*/, '$1')),
  }),
}));

let ui: typeof import('./feedback');

beforeEach(async () => {
  vi.useFakeTimers();
  vi.resetModules();
  ui = await import('./feedback');
  await ui.initFeedback();
  played.length = 0;
});

it('leaves three seconds between sounds and drops the rest', () => {
  ui.feedback('messageIn');
  vi.advanceTimersByTime(2999);
  ui.feedback('gameInvite');
  expect(played).toEqual(['glance-soft', 'light']);
  vi.advanceTimersByTime(1);
  ui.feedback('gameInvite');
  expect(played).toEqual(['glance-soft', 'light', 'light', 'glance-short']);
});

it('stays quiet while somebody asks for it, without using up the gap', () => {
  ui.holdQuiet('call', true);
  ui.holdQuiet('voice-play', true);
  ui.feedback('messageIn');
  ui.holdQuiet('call', false);
  ui.feedback('messageIn');
  expect(played).toEqual([]);
  ui.holdQuiet('voice-play', false);
  ui.feedback('messageIn');
  expect(played).toEqual(['glance-soft']);
});

it('plays the whole wink once in a run and stops when cancelled', () => {
  const cancel = ui.winkCue({ playSound: true });
  vi.advanceTimersByTime(2250);
  expect(played).toEqual(['segment_frequent_tick', 'context_click', 'wink']);
  cancel();
  vi.advanceTimersByTime(1000);
  expect(played).toHaveLength(3);

  ui.winkCue({ playSound: true });
  vi.advanceTimersByTime(3000);
  expect(played.slice(3)).toEqual(['context_click']);
});

it('silences the wink when a call starts meanwhile', () => {
  ui.winkCue({ playSound: true });
  vi.advanceTimersByTime(1000);
  ui.holdQuiet('call', true);
  vi.advanceTimersByTime(2000);
  expect(played).toEqual(['segment_frequent_tick', 'context_click', 'clock_tick', 'gesture_start']);
});
