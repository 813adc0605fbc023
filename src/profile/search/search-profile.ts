import { isDone } from '@/core/profile/completeness';
import { searchFilter, searchRanges, type SearchRange } from '@/core/search-fold';
import type { MyProfile } from '@/core/wire/profile';
import { translate, type Lang, type TextKey } from '@/i18n/translate';

import { PROFILE_GROUP, PROFILE_INDEX, type ProfileIndexEntry } from './profile-index';

const inBothLanguages = (...keys: (TextKey | undefined)[]): string[] =>
  keys.flatMap((key) => (key ? [translate('fa', key), translate('en', key)] : []));

/** "Profile" would find nearly everything, so that group's name is neither searched nor marked. */
const searchedGroup = ({ crumb: [group] }: ProfileIndexEntry) =>
  group === PROFILE_GROUP ? undefined : group;

const entryTexts = (entry: ProfileIndexEntry) =>
  inBothLanguages(entry.label, entry.alias, entry.crumb[1], searchedGroup(entry));

export const searchProfile = (query: string): ProfileIndexEntry[] =>
  searchFilter(PROFILE_INDEX, query, entryTexts);

export const crumbLine = ({ crumb }: ProfileIndexEntry, lang: Lang): string =>
  crumb.map((key) => translate(lang, key)).join(' › ');

/** What to mark in the label and in the crumb line. An entry found by a name that isn't shown has its whole label marked. */
export function profileMarks(
  entry: ProfileIndexEntry,
  lang: Lang,
  query: string,
): { label: SearchRange[]; crumb: SearchRange[] } {
  const shown = translate(lang, entry.label);
  const line = crumbLine(entry, lang);
  const from = searchedGroup(entry) ? 0 : line.length - translate(lang, entry.crumb[1]).length;
  const label = searchRanges(shown, query);
  const crumb = searchRanges(line.slice(from), query).map(([start, end]): SearchRange => [
    start + from,
    end + from,
  ]);
  if (label.length || crumb.length) return { label, crumb };

  const named = inBothLanguages(entry.label, entry.alias).some((name) => searchRanges(name, query).length);
  return { label: named ? [[0, shown.length]] : [], crumb };
}

export const unfinishedSections = (me: MyProfile): ProfileIndexEntry[] =>
  PROFILE_INDEX.filter(({ part }) => part && !isDone[part](me));
