import { expect, it } from 'vitest';

import { FIELDS } from '@/about-me/fields';
import { translate, type Lang } from '@/i18n/translate';

import { PROFILE_INDEX } from './profile-index';
import { crumbLine, profileMarks, searchProfile } from './search-profile';

it.each([
  ['HEIGHT', ['about-height']],
  ['قد', ['about-height']],
  ['profile', []],
  ['پروفایل', []],
  ['job city', []],
  ['photos basics', ['photos']],
  ['شغل basics', ['job']],
  ['basics', ['photos', 'prompts', 'voice', 'interests', 'goal', 'job', 'city', 'name-age']],
  ['prompts', ['prompts', 'prompt-perfect_friday', 'prompt-talk_all_night', 'prompt-in_my_element']],
  ['about', ['prompt-talk_all_night', 'about', ...FIELDS.map((field) => `about-${field}`)]],
])('"%s" finds %j', (query, ids) => {
  expect(searchProfile(query).map(({ id }) => id)).toEqual(ids);
});

it.each<[string, Lang, string, string[], string[]]>([
  ['about-height', 'en', 'eig', ['eig'], []],
  ['about-height', 'en', 'قد', ['Height'], []],
  ['about-height', 'en', 'about looks', [], ['About', 'Looks']],
  ['job', 'fa', 'job', ['شغل'], []],
  // The "i" of "Profile" stays unmarked.
  ['job', 'en', 'i', [], ['i']],
  // Found by its subgroup's name in the other language.
  ['job', 'fa', 'basics', [], []],
])('in %s (%s) "%s" marks %j and %j', (id, lang, query, label, crumb) => {
  const entry = PROFILE_INDEX.find((each) => each.id === id)!;
  const marks = profileMarks(entry, lang, query);
  expect(marks.label.map((range) => translate(lang, entry.label).slice(...range))).toEqual(label);
  expect(marks.crumb.map((range) => crumbLine(entry, lang).slice(...range))).toEqual(crumb);
});
