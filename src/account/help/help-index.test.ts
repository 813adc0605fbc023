import { expect, test } from 'vitest';

import type { Lang } from '@/i18n/translate';

import { helpIndex, faqQuestion, searchHelp } from './help-index';

test.each<[query: string, lang: Lang, points: boolean, found: string[]]>([
  ['points', 'en', false, []],
  ['points', 'en', true, ['what_for', 'not_locked', 'expire', 'cash', 'privacy']],
  // By its keywords alone, in either language.
  ['export', 'en', false, ['data']],
  ['export', 'fa', false, ['data']],
  ['خروجی', 'en', false, ['data']],
  // By its question in the other language, never by its answer there.
  ['verification', 'fa', false, ['verification']],
  ['مزاحمم', 'en', false, ['bothering']],
  ['selfie', 'en', false, ['verification']],
  ['selfie', 'fa', false, []],
  [' \u200c ', 'fa', false, ['verification', 'bothering', 'data']],
])('"%s" in "%s", with points: %s', (query, lang, points, found) => {
  expect(searchHelp(helpIndex({ points }), query, lang).map(({ key }) => key)).toEqual(found);
});

test.each([
  ['points.expire', 'j11b.faq.q.expire'],
  ['expire', 'j11b.faq.q.expire'],
  ['help.bothering', 'j7.help.q.bothering'],
  ['bothering', undefined],
])('the question named "%s" is %s', (name, question) => {
  expect(faqQuestion(name)).toBe(question);
});
