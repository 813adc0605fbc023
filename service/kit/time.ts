import type { IsoTime } from '@/core/wire/common';

export const SECOND = 1_000;
export const MINUTE = 60 * SECOND;
export const HOUR = 60 * MINUTE;
export const DAY = 24 * HOUR;

/** Iran keeps one offset all year. */
const TEHRAN_OFFSET = 210 * MINUTE;

export const iso = (at: number): IsoTime => new Date(at).toISOString();

/** The calendar date in Tehran, as "2025-03-21". */
export const tehranDate = (at: number): string => iso(at + TEHRAN_OFFSET).slice(0, 10);

/** The Tehran day that begins at `hour` o'clock, by the date it began on. */
export const dayFrom = (hour: number, at: number): string => tehranDate(at - hour * HOUR);

/** When that day ends. */
export const dayEnd = (hour: number, at: number): number =>
  Date.parse(dayFrom(hour, at)) + DAY + hour * HOUR - TEHRAN_OFFSET;

export function ageOn(today: string, birthDate: string): number {
  const years = Number(today.slice(0, 4)) - Number(birthDate.slice(0, 4));
  return today.slice(5) < birthDate.slice(5) ? years - 1 : years;
}
