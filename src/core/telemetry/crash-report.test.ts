import { expect, test } from 'vitest';

import { buildReport, createSendGate, fingerprint, scrubText } from './crash-report';

test.each([
  ['no account for sara.m+1@mail.example.ir, sorry', 'no account for <email>, sorry'],
  ['match 3F2504E0-4f89-11d3-9a0c-0305e82c3301 gone', 'match <id> gone'],
  ['GET https://a.ir/p?token=abc#x failed', 'GET https://a.ir/p failed'],
  ['call +98 912-345 6789 or ۰۹۱۲۳۴۵۶۷۸۹', 'call # or #'],
  ['took 1234 ms', 'took 1234 ms'],
])('%j is told as %j', (text, scrubbed) => {
  expect(scrubText(text)).toBe(scrubbed);
});

test.each([
  ['a text', { name: 'NonError', message: '(thrown string)', stack: null }],
  [null, { name: 'NonError', message: '(thrown null)', stack: null }],
  [{ a: 1 }, { name: 'NonError', message: '(thrown object)' }],
  [
    { message: 'x', name: 3 },
    { name: 'Error', message: 'x' },
  ],
  [new Error(''), { name: 'Error', message: '(no message)' }],
  [new TypeError('y'.repeat(600)), { name: 'TypeError', message: 'y'.repeat(500) }],
])('whatever is thrown makes a report: %s', (thrown, report) => {
  expect(buildReport(thrown, 'error')).toMatchObject(report);
});

test('no line of the message passes for a stack frame', () => {
  const message = 'not found:\nsara@mail.ir here\n  at home, Tehran';
  const frames = '    at find (index.js:1:2)\n    at run (index.js:3:4)';
  const thrown = { name: 'Error', message, stack: `Error: ${message}\n${frames}` };
  expect(buildReport(thrown, 'error').stack?.trim()).toBe(frames.trim());
  expect(buildReport({ ...thrown, stack: `Error: ${message}` }, 'error').stack).toBeNull();
  expect(buildReport({ message: 'find', stack: 'find@index.js:1:2\nrun@index.js:3:4' }, 'error').stack).toBe(
    'find@index.js:1:2\nrun@index.js:3:4',
  );
});

test('each failure is told once, ten in a run, a second apart', () => {
  const mayTell = createSendGate();
  const print = (name: string) => fingerprint(buildReport(new Error(name), 'error'));
  expect(mayTell(print('a'), 0)).toBe(true);
  expect(mayTell(print('b'), 500)).toBe(false);
  expect(mayTell(print('a'), 5_000)).toBe(false);
  const told = Array.from({ length: 20 }, (_, i) => mayTell(`other ${i}`, 10_000 + i * 1_000));
  expect(told.filter(Boolean)).toHaveLength(9);
});
