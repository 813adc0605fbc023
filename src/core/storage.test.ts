import { expect, test } from 'vitest';

import { devicePrefs, readJSON } from './storage';

const FORM = { note: '', block: true };

test.each([
  ['{"note":"half a word"}', FORM, { note: 'half a word', block: true }],
  ['{"note":"half a word","old":1}', { note: '' }, { note: 'half a word', old: 1 }],
  ['[{"id":1}]', FORM, FORM],
  ['{"id":1}', [], []],
  ['null', [], []],
  ['{"half":', FORM, FORM],
  ['{"since":1}', null, { since: 1 }],
  ['"serious"', undefined, 'serious'],
])('%s from an earlier version is read over %j as %j', (stored, fallback, read) => {
  devicePrefs.set('test', stored);
  expect(readJSON<unknown>(devicePrefs, 'test', fallback)).toEqual(read);
});
