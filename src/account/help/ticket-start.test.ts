import { expect, test } from 'vitest';

import { CONTACT } from '@/core/wire/support';

import { isSendable, ticketStart } from './ticket-start';

test.each([
  [
    { topic: 'points', source: 'points' },
    { topic: 'points', source: 'points' },
  ],
  [{ topic: 'privacy' }, { topic: 'data_request' }],
  [{ source: 'points' }, { topic: 'points' }],
  [
    { topic: 'constructor', source: 'elsewhere' },
    { topic: null, source: undefined },
  ],
  [{ topic: ['points', 'other'] }, { topic: null }],
  [
    { ref: 'QRL-4T7Z', source: 'help' },
    { errorRef: 'QRL-4T7Z', source: 'error' },
  ],
  [
    { ref: 'QRL-4T7Z<script>', source: 'help' },
    { errorRef: undefined, source: 'help' },
  ],
  [
    { faqKey: 'help.data', faq: 'points.cash' },
    { faqKey: 'help.data', quote: null },
  ],
  [
    { faq: '../../admin', q: '' },
    { faqKey: undefined, quote: '' },
  ],
])('an address with %j starts a ticket with %j', (params, start) => {
  expect(ticketStart(params)).toMatchObject(start);
});

test.each([
  ['  \n ', false],
  [`  ${'x'.repeat(500)}  `, true],
  ['x'.repeat(501), false],
  ['🌸'.repeat(250), true],
])('a text is sent by what it says', (body, sendable) => {
  expect(isSendable(body)).toBe(sendable);
});

test.each([
  ['0912 345 6789', true],
  ['+98 (912) 345-6789', true],
  ['۰۹۱۲۳۴۵۶۷۸۹', true],
  ['sara@example.com', true],
  ['12345', false],
  ['sara@example', false],
])('"%s" as a contact: %s', (contact, valid) => {
  expect(CONTACT.test(contact)).toBe(valid);
});
