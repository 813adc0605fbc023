import { VOICE_INTRO_SECONDS } from '@/core/wire/profile-options';

/** The bars shown whenever the microphone is closed. */
export const WAVE: readonly number[] = [
  12, 27, 8, 22, 9, 13, 23, 19, 20, 16, 16, 9, 26, 7, 25, 6, 14, 20, 19, 21, 20, 15, 6, 24, 7, 26, 9, 16, 16,
  18, 21, 22, 14, 9,
];

const LOWEST = 6;

export const SILENT_BARS: readonly number[] = WAVE.map(() => LOWEST);

/** From -55 dB, which counts as silence, to -5 dB. */
export const barHeight = (level: number | null): number =>
  level === null ? LOWEST : Math.round(LOWEST + Math.min(1, Math.max(0, (level + 55) / 50)) * 26);

/** The whole seconds of a recording; null for one that is too short. */
export function secondsOf(ms: number): number | null {
  const seconds = Math.min(VOICE_INTRO_SECONDS.max, Math.round(ms / 1000));
  return seconds < VOICE_INTRO_SECONDS.min ? null : seconds;
}
