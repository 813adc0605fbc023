/** Stored with a voice note. */
const PEAKS = 48;
/** Drawn in its bubble. */
export const BARS = 22;

const clamp = (value: number) => Math.min(100, Math.max(0, value));

/** From 0 to 100; −60 dB counts as silence. */
export const level = (decibels: number | null): number =>
  decibels === null ? 0 : clamp(Math.round(((decibels + 60) / 60) * 100));

/** The loudest of each of `count` stretches; too few levels are repeated. */
function loudest(levels: readonly number[], count: number): number[] {
  const startOf = (i: number) => Math.floor((i * levels.length) / count);
  return Array.from({ length: count }, (_, i) =>
    Math.max(...levels.slice(startOf(i), Math.max(startOf(i) + 1, startOf(i + 1)))),
  );
}

export const peaks = (levels: readonly number[]): number[] =>
  levels.length <= PEAKS ? [...levels] : loudest(levels, PEAKS);

/** In points. */
export const barHeights = (waveform: readonly number[] | null | undefined): number[] =>
  waveform?.length
    ? loudest(waveform, BARS).map((value) => Math.round(5 + (clamp(value) / 100) * 17))
    : Array<number>(BARS).fill(9);
