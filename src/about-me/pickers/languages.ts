import type { SpokenLanguage } from '@/core/wire/profile';

import { tidy } from '../field/draft';

/** Gilaki and Mazani share a chip. */
const chipOf = (code: string) => (code === 'mzn' ? 'glk' : code);

export const entryOf = (entries: SpokenLanguage[], chip: string) =>
  entries.find(({ code }) => chipOf(code) === chip);

const without = (entries: SpokenLanguage[], chip: string) =>
  entries.filter(({ code }) => chipOf(code) !== chip);

export const toggleChip = (entries: SpokenLanguage[], chip: string): SpokenLanguage[] =>
  entryOf(entries, chip) ? without(entries, chip) : [...entries, { code: chip }];

export const setLevel = (entries: SpokenLanguage[], chip: string, level: string | null): SpokenLanguage[] =>
  entries.map((entry) => (chipOf(entry.code) === chip ? { ...entry, level } : entry));

/** The language of the member's own naming is in the list only while it has a name. */
export function nameOther(entries: SpokenLanguage[], typed: string): SpokenLanguage[] {
  const name = tidy(typed);
  const level = entryOf(entries, 'other')?.level ?? null;
  return [...without(entries, 'other'), ...(name ? [{ code: 'other', level, name }] : [])];
}
