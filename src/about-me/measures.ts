import { HEIGHT, WEIGHT_KG } from '@/core/wire/about';

// Only whole centimetres and kilograms are stored; feet and pounds exist on the screen.

export interface Range {
  min: number;
  max: number;
}

export const wholeWithin = ({ min, max }: Range, value: number) =>
  Math.min(max, Math.max(min, Math.round(value)));

/** From 0 at the range's beginning to 1 at its end. */
export const shareOf = ({ min, max }: Range, value: number) => (value - min) / (max - min);

export const clampHeight = (cm: number) => wholeWithin(HEIGHT, cm);

export function cmToFtIn(cm: number) {
  const inches = Math.round(cm / 2.54);
  return { ft: Math.floor(inches / 12), inch: inches % 12 };
}

const POUNDS_PER_KG = 2.20462;

export const kgToLb = (kg: number) => Math.round(kg * POUNDS_PER_KG);
export const lbToKg = (lb: number) => Math.round(lb / POUNDS_PER_KG);

export const WEIGHT_LB: Range = { min: kgToLb(WEIGHT_KG.min), max: kgToLb(WEIGHT_KG.max) };
