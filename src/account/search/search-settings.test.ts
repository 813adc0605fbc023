import { expect, test } from 'vitest';

import type { Lang } from '@/i18n/translate';

import { resultsLine, searchSettings } from './search-settings';
import { buildSettingsIndex } from './settings-index';

const index = buildSettingsIndex();

/** Each hit as its id, how it matched and what is marked. */
const found = (lang: Lang, query: string) =>
  searchSettings(index, query, lang).map(({ entry, via, label, ranges }) =>
    [entry.id, via, ...ranges.map((range) => label.slice(...range))].join(' '),
  );

test.each<[Lang, string, string[]]>([
  ['en', ' \u200c ', []],
  ['en', 'dark', ['appearance keyword', 'appearance.dark label Dark']],
  ['en', 'فارسی', ['language keyword', 'language.fa other Persian']],
  ['fa', 'DARK', ['appearance keyword', 'appearance.dark other تیره']],
  ['fa', 'اسكرين شات', ['privacy.screenshot label اسکرین\u200cشات']],
  ['en', 'notifications', ['notifications label Notifications']],
  ['en', 'notifications vibrate', ['notifications.haptics keyword']],
  ['en', 'haptics اعلان', ['notifications.haptics label Haptics']],
  ['en', 'privacy', ['privacy label Privacy', 'privacy.screenshot keyword']],
  ['en', 'sound privacy', []],
])('in %s, "%s" finds %j', (lang, query, hits) => {
  expect(found(lang, query)).toEqual(hits);
});

test('every entry is found by its name in either language, from either', () => {
  const langs = ['fa', 'en'] as const;
  for (const entry of index)
    for (const typed of langs)
      for (const shown of langs)
        expect(searchSettings(index, entry.names[typed].label, shown).map((hit) => hit.entry)).toContain(
          entry,
        );
});

test('a text’s placeholders are not searched', () => {
  expect(index.flatMap(({ names }) => [names.fa.sub, names.en.sub]).join()).not.toContain('{');
});

test('a hit tells the way to it', () => {
  const crumbs = ['haptics', 'sign out'].map((query) => searchSettings(index, query, 'en')[0].crumb);
  expect(crumbs).toEqual(['Settings › Preferences › Notifications', 'Settings › More']);
});

test.each<[Lang, string, string]>([
  ['en', 'dark', 'count'],
  ['fa', 'dark', 'otherLanguage'],
  ['en', 'gps', 'count'],
  ['en', 'nothing like it', 'count'],
])('in %s, the line over "%s" is %s', (lang, query, line) => {
  expect(resultsLine(searchSettings(index, query, lang))).toBe(line);
});
