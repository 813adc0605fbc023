export interface Span {
  low: number;
  high: number;
}

export type Knob = keyof Span;

/** The span with one knob moved to a whole number; the knobs may meet, but never pass each other. */
export function movedKnob({ low, high }: Span, knob: Knob, by: number, min: number, max: number): Span {
  return knob === 'low'
    ? { low: Math.min(Math.max(Math.round(low + by), min), high), high }
    : { low, high: Math.min(Math.max(Math.round(high + by), low), max) };
}

/** Where the knobs cover each other, the one with more room to move away must get the finger. */
export const topKnob = ({ low, high }: Span, min: number, max: number): Knob =>
  low - min > max - high ? 'low' : 'high';
