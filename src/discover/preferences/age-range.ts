import { movedKnob, type Knob, type Span } from '@/profile-setup/range';

import { AGE_BOUNDS } from './filters-model';

export const THUMB = 20;

const YEARS = AGE_BOUNDS.max - AGE_BOUNDS.min;

/** A thumb may meet the other, but never pass it. */
export const stepAge = (ages: Span, thumb: Knob, by: number): Span =>
  movedKnob(ages, thumb, by, AGE_BOUNDS.min, AGE_BOUNDS.max);

/** Points count from the control's start edge. */
export function ageScale(width: number) {
  const length = Math.max(1, width - THUMB);
  return {
    centreOf: (age: number) => THUMB / 2 + ((age - AGE_BOUNDS.min) / YEARS) * length,
    ageAt: (point: number) =>
      Math.round(AGE_BOUNDS.min + Math.min(1, Math.max(0, (point - THUMB / 2) / length)) * YEARS),
  };
}

/** The thumb nearer to the finger; none when that can't be told, and the first move has to. */
export function thumbAt(width: number, { low, high }: Span, point: number): Knob | null {
  const [toLow, toHigh] = [low, high].map((age) => Math.abs(point - ageScale(width).centreOf(age)));
  if (Math.abs(toLow - toHigh) < 1) return null;
  return toLow < toHigh ? 'low' : 'high';
}

export function thumbFor({ low, high }: Span, age: number): Knob | null {
  if (age === low) return null;
  return age > high ? 'high' : 'low';
}
