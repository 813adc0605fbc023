import { searchMatches, searchRanges, searchWords, type SearchRange } from '@/core/search-fold';
import type { Lang } from '@/i18n/translate';

import { settingsCrumb, type SettingsEntry } from './settings-index';

export interface SettingsHit {
  entry: SettingsEntry;
  label: string;
  crumb: string;
  /** What to mark in the label. */
  ranges: SearchRange[];
  /** "other" = by what it is called in the other language. */
  via: 'label' | 'other' | 'keyword';
}

/** The words that are an option's own, if all the rest name its screen: "notifications vibrate". */
function inScreen({ parent }: SettingsEntry, fields: string[], words: string[]): string[] {
  if (!parent) return [];
  const screen = [parent.names.fa.label, parent.names.en.label];
  const own = words.filter((word) => searchMatches(fields, [word]));
  return words.every((word) => own.includes(word) || searchMatches(screen, [word])) ? own : [];
}

function hitOf(entry: SettingsEntry, words: string[], lang: Lang): SettingsHit | null {
  const own = entry.names[lang];
  const other = entry.names[lang === 'en' ? 'fa' : 'en'];
  const fields = [own.label, own.sub, other.label, other.sub, ...own.words, ...other.words];
  const matched = searchMatches(fields, words) ? words : inScreen(entry, fields, words);
  if (!matched.length) return null;

  const hit = { entry, label: own.label, crumb: settingsCrumb(entry, lang) };
  const ranges = searchRanges(own.label, matched);
  if (ranges.length) return { ...hit, ranges, via: 'label' };
  return searchMatches([other.label, other.sub], matched)
    ? { ...hit, ranges: [[0, own.label.length]], via: 'other' }
    : { ...hit, ranges: [], via: 'keyword' };
}

/** Finds by the names in both languages and by keywords, in the order of the index. */
export function searchSettings(index: readonly SettingsEntry[], query: string, lang: Lang): SettingsHit[] {
  const words = searchWords(query);
  return index.flatMap((entry) => hitOf(entry, words, lang) ?? []);
}

/** Results that show nothing of what was typed need a word of explanation. */
export function resultsLine(hits: readonly SettingsHit[]): 'otherLanguage' | 'count' {
  const ways = hits.map(({ via }) => via);
  return ways.includes('other') && !ways.includes('label') ? 'otherLanguage' : 'count';
}
