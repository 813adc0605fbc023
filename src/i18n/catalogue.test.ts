import { readdirSync } from 'node:fs';

import { expect, test } from 'vitest';

import * as catalogues from './catalogue';

type Catalogue = Record<string, string>;
const { en, fa }: Record<'en' | 'fa', Catalogue> = catalogues;

const tableNames = readdirSync(new URL('./fa', import.meta.url)).map((file) => file.replace('.ts', ''));

const keysOf = async (lang: string, name: string): Promise<string[]> => {
  const [table] = Object.values<Catalogue>(await import(`./${lang}/${name}.ts`));
  return Object.keys(table);
};

test.each(tableNames)('%s has the same keys in the same order in both languages', async (name) => {
  expect(await keysOf('fa', name)).toEqual(await keysOf('en', name));
});

test('the catalogues hold every table, and no key stands in two', async () => {
  const keys = (await Promise.all(tableNames.map((name) => keysOf('fa', name)))).flat().sort();
  expect(Object.keys(fa).sort()).toEqual(keys);
  expect(Object.keys(en)).toEqual(Object.keys(fa));
});

test('both languages have the same places to fill', () => {
  const places = (text: string) =>
    text
      .match(/\{.*?\}/g)
      ?.sort()
      .join('') ?? '';
  expect(Object.keys(fa).filter((key) => places(fa[key]) !== places(en[key]))).toEqual([]);
});

const PLURALS = [
  'j1.limited.body',
  'j1.limited.locked',
  'j1.reg.resume.body',
  'j1.reg.resume.bodyAgreements',
  'j3.hub.photosValue',
  'j3.hub.photosValueChecked',
  'j7.profile.photos',
  'j7.profile.prompts',
  'search.settings.count',
];
const GENDERED = [
  'j4.card.elementHint',
  'j4.starter.hiking',
  'j4.starter.interest',
  'j4.starter.prompt',
  'j4.starter.place',
  'j4.glance.namedSub',
  'j5.ice.perfect_friday',
  'j5.tone.text',
  'j5.game.thinking',
  'j5.guess.waiting',
  'j8.truths.waitingSub',
];

// Persian has neither a plural after a number nor a "she": its forms are one sentence.
test.each([
  ...PLURALS.map((stem) => [stem, ['one', 'other']] as const),
  ...GENDERED.map((stem) => [stem, ['woman', 'man', 'other']] as const),
])('%s has the forms %j', (stem, forms) => {
  const texts = (catalogue: Catalogue) => forms.map((form) => catalogue[`${stem}.${form}`]);
  expect(texts(en)).not.toContain(undefined);
  expect(new Set(texts(en)).size).toBe(forms.length);
  expect(new Set(texts(fa)).size).toBe(1);
});

// Pieces that are joined with other text keep the blank at their edge.
const FRAGMENTS = ['j1.terms.lead', 'j1.terms.tail', 'j1.otp.sentLead', 'j1.otp.sentTail'];

test.each<['fa' | 'en', string, RegExp, string[]?]>([
  ['fa', 'nothing in it', /^\s*$/],
  ['en', 'nothing in it', /^\s*$/],
  ['fa', 'a blank at its edge', /^\s|\s$/, FRAGMENTS],
  ['en', 'a blank at its edge', /^\s|\s$/, FRAGMENTS],
  ['fa', 'a line break, an odd blank or an invisible mark', /[^\P{C}\u200c]|[^\P{Z} ]/u],
  ['en', 'a line break, an odd blank or an invisible mark', /\p{C}|[^\P{Z} ]/u],
  ['fa', 'Arabic letters or digits', /[\u064a\u0643\u0649\u0629\u06c0\u0660-\u0669]/],
  ['fa', 'Latin digits or punctuation', /[0-9,;?"']/, ['j11b.faq.hero.mark']],
  ['fa', 'a non-joiner that joins nothing', /(?<![\p{Script=Arabic}}»])\u200c|\u200c(?!\p{Script=Arabic})/u],
  ['en', 'Persian letters', /\p{Script=Arabic}/u],
  ['en', 'straight quotation marks', /['"]/],
])('no text of %s has %s', (lang, _, fault, allowed = []) => {
  const catalogue = { fa, en }[lang];
  const found = Object.keys(catalogue).filter((key) => fault.test(catalogue[key].replace(/\{\w+\}/g, '{}')));
  expect(found.filter((key) => !allowed.includes(key))).toEqual([]);
});
