import { HEIGHT } from '@/core/wire/about';

import { clampHeight, shareOf } from '../measures';

// The scale runs clockwise from the lower left over the top to the lower right, in either language.
export const DIAL = 200;
export const RADIUS = 86;
const MIDDLE = DIAL / 2;
const FROM = 150;
const SWEEP = 240;

export function pointAt(cm: number, radius: number) {
  const angle = ((FROM + shareOf(HEIGHT, cm) * SWEEP) * Math.PI) / 180;
  return { x: MIDDLE + radius * Math.cos(angle), y: MIDDLE + radius * Math.sin(angle) };
}

function pathPoint(cm: number, radius: number): string {
  const { x, y } = pointAt(cm, radius);
  return `${x.toFixed(1)} ${y.toFixed(1)}`;
}

export function arcTo(cm: number): string {
  const large = shareOf(HEIGHT, cm) * SWEEP > 180 ? 1 : 0;
  return `M${pathPoint(HEIGHT.min, RADIUS)} A${RADIUS} ${RADIUS} 0 ${large} 1 ${pathPoint(cm, RADIUS)}`;
}

/** A tick at every tenth centimetre from `first` on. */
export function ticksFrom(first: number, innerRadius: number): string {
  let path = '';
  for (let cm = first; cm <= HEIGHT.max; cm += 10)
    path += `M${pathPoint(cm, innerRadius)} L${pathPoint(cm, 83)}`;
  return path;
}

/** The height under a finger; in the gap at the bottom, the nearer end. */
export function valueAt(x: number, y: number): number {
  const angle = (Math.atan2(y - MIDDLE, x - MIDDLE) * 180) / Math.PI;
  const turned = (angle < 90 ? angle + 360 : angle) - FROM;
  return clampHeight(HEIGHT.min + (turned / SWEEP) * (HEIGHT.max - HEIGHT.min));
}
