import { searchFilter, searchMatches, searchRanges, searchWords, type SearchRange } from '@/core/search-fold';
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

const ownTexts = ({ names }: SettingsEntry) =>
  Object.values(names).flatMap(({ label, sub, words }) => [label, sub, ...words]);

const screenNames = ({ parent }: SettingsEntry) =>
  Object.values(parent?.names ?? {}).map(({ label }) => label);

function hitOf(entry: SettingsEntry, words: string[], lang: Lang): SettingsHit {
  const { label } = entry.names[lang];
  const other = entry.names[lang === 'en' ? 'fa' : 'en'];
  const hit = { entry, label, crumb: settingsCrumb(entry, lang) };
  const ranges = searchRanges(label, words);
  if (ranges.length) return { ...hit, ranges, via: 'label' };
  return searchMatches([other.label, other.sub], words)
    ? { ...hit, ranges: [[0, label.length]], via: 'other' }
    : { ...hit, ranges: [], via: 'keyword' };
}

/**
 * Finds by the names in both languages and by keywords, in the order of the index. Beside an option's own words
 * there may be some that name its screen: "notifications vibrate".
 */
export function searchSettings(index: readonly SettingsEntry[], query: string, lang: Lang): SettingsHit[] {
  const asked = searchWords(query).map((word) => ({
    word,
    names: searchFilter(index, [word], ownTexts),
    namesScreenOf: searchFilter(index, [word], screenNames),
  }));
  return index.flatMap((entry) => {
    const own = asked.filter(({ names }) => names.includes(entry)).map(({ word }) => word);
    const fits = asked.every(
      ({ word, namesScreenOf }) => own.includes(word) || namesScreenOf.includes(entry),
    );
    return own.length && fits ? hitOf(entry, own, lang) : [];
  });
}

/** Results that show nothing of what was typed need a word of explanation. */
export function resultsLine(hits: readonly SettingsHit[]): 'otherLanguage' | 'count' {
  const ways = hits.map(({ via }) => via);
  return ways.includes('other') && !ways.includes('label') ? 'otherLanguage' : 'count';
}
