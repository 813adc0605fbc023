import { expect, test, vi } from 'vitest';

import { interpolate, translate } from './translate';
import { createI18n } from './use-i18n';

vi.mock('./catalogue', () => ({
  fa: { 'a.hello': 'سلام {name}', 'a.onlyFa': 'فقط', 'n.one': 'یک', 'n.other': '{count} نفر' },
  en: { 'a.hello': 'Hi {name}', 'n.one': '{count} person', 'n.other': '{count} people' },
}));

const isolated = (text: string) => `\u2068${text}\u2069`;

test('a text comes from its language, else from Persian, else it is the key', () => {
  expect(translate('en', 'a.hello')).toBe('Hi {name}');
  expect(translate('en', 'a.onlyFa')).toBe('فقط');
  expect(translate('en', 'a.none')).toBe('a.none');
});

test.each([
  ['سارا', isolated('سارا')],
  [12, '۱۲'],
  [-1.5, '-۱.۵'],
  ['', ''],
  ['\u2066+98\u2069', '\u2066+98\u2069'],
  ['{other}', isolated('{other}')],
])('%j goes into a Persian text as %j', (value, inserted) => {
  expect(interpolate('<{v}> {missing}', { v: value, other: 'x' }, 'fa')).toBe(`<${inserted}> {missing}`);
});

test('plurals: only English has a form for one', () => {
  const [fa, en] = (['fa', 'en'] as const).map((lang) => createI18n(lang, async () => {}));
  expect([0, 1, 2].map((count) => en.tn('n', count))).toEqual(['0 people', '1 person', '2 people']);
  expect(fa.tn('n', 1)).toBe('۱ نفر');
  expect(en.tn('n', 1000, { count: '1,000' })).toBe(`${isolated('1,000')} people`);
});
