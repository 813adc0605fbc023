import { expect, test, vi } from 'vitest';

import { interpolate, translate } from './translate';
import { createI18n } from './use-i18n';

vi.mock('./catalogue', () => ({
  fa: {
    'common.cancel': 'سلام {name}',
    'common.retry': 'فقط',
    'j1.limited.body.one': 'یک',
    'j1.limited.body.other': '{count} نفر',
  },
  en: {
    'common.cancel': 'Hi {name}',
    'j1.limited.body.one': '{count} person',
    'j1.limited.body.other': '{count} people',
  },
}));

const isolated = (text: string) => `\u2068${text}\u2069`;

test('a text comes from its language, else from Persian, else it is the key', () => {
  expect(translate('en', 'common.cancel')).toBe('Hi {name}');
  expect(translate('en', 'common.retry')).toBe('فقط');
  expect(translate('en', 'common.loading')).toBe('common.loading');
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
  expect([0, 1, 2].map((count) => en.tn('j1.limited.body', count))).toEqual([
    '0 people',
    '1 person',
    '2 people',
  ]);
  expect(fa.tn('j1.limited.body', 1)).toBe('۱ نفر');
  expect(en.tn('j1.limited.body', 1000, { count: '1,000' })).toBe(`${isolated('1,000')} people`);
});
