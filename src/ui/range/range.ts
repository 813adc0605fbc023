export interface Span {
  low: number;
  high: number;
}

export type Knob = keyof Span;

export interface Bounds {
  min: number;
  max: number;
}

/** Its diameter. */
export const KNOB = 20;

const within = (value: number, min: number, max: number): number => Math.max(min, Math.min(max, value));

/** The span with one knob at this value; the knobs may meet, but never pass each other. */
export const withKnob = ({ low, high }: Span, knob: Knob, value: number, { min, max }: Bounds): Span =>
  knob === 'low' ? { low: within(value, min, high), high } : { low, high: within(value, low, max) };

/** Where the knobs cover each other, the one with more room to move away must get the finger. */
export const topKnob = ({ low, high }: Span, { min, max }: Bounds): Knob =>
  low - min > max - high ? 'low' : 'high';

/** Points count from the start edge of a slider of this width; values are whole numbers. */
export function rangeScale({ min, max }: Bounds, width: number) {
  const length = Math.max(1, width - KNOB);
  return {
    centreOf: (value: number) => KNOB / 2 + ((value - min) / (max - min)) * length,
    valueAt: (point: number) =>
      within(Math.round(min + ((point - KNOB / 2) / length) * (max - min)), min, max),
  };
}

/** The knob nearer to the finger; none when that can't be told, and the first move has to. */
export function knobAt(point: number, centres: Span): Knob | null {
  const [toLow, toHigh] = [centres.low, centres.high].map((centre) => Math.abs(point - centre));
  if (Math.abs(toLow - toHigh) < 1) return null;
  return toLow < toHigh ? 'low' : 'high';
}

export function knobTowards(value: number, { low, high }: Span): Knob | null {
  if (value === low) return null;
  return value > high ? 'high' : 'low';
}
