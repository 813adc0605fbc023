import { expect, test } from 'vitest';

import type { OutboxItem } from '@/core/chat/outbox-queue';

import { anchorIndex, buildItems, type ItemsInput } from './items';
import { message, minute } from './test-messages';

const DAY = 24 * 60;
const own = (n: number, facts = {}) => message(n, { authorId: 'me', clientId: `c${n}`, ...facts });
const text = (n: number, facts = {}): OutboxItem => ({
  id: `c${n}`,
  threadId: 't',
  body: 'Hi',
  createdAt: minute(n),
  state: 'queued',
  ...facts,
});
const photo = (n: number) => text(n, { media: { kind: 'image', uri: '', width: 1, height: 1 } });

const build = (input: Partial<ItemsInput>) =>
  buildItems({
    messages: [],
    behind: null,
    peerId: 'peer',
    startLoaded: false,
    outbox: [],
    typing: false,
    arrived: new Set(),
    receiptsActive: true,
    state: 'active',
    botherDone: () => false,
    tipFor: null,
    note: null,
    intro: false,
    ...input,
  });

const harsh = message(1, { flags: ['tone'] });
const held = text(2, { state: 'failed', error: 'tone_check' });

test.each<[string, Partial<ItemsInput>, string]>([
  [
    'days',
    { messages: [message(1), own(2), message(DAY)], startLoaded: true },
    'day opening:m1 message:c2 day message:m1440',
  ],
  [
    'a stored text is not shown twice',
    { messages: [own(1)], outbox: [text(1), text(2)] },
    'day message:c1 outbox:c2',
  ],
  [
    'what waits stays under what was written before it and stored since',
    { messages: [own(9, { clientId: 'c1' })], outbox: [text(2), photo(3), text(4)] },
    'day message:c1 outbox:c2 pending:c3 outbox:c4',
  ],
  [
    'a failed text keeps its time',
    { messages: [message(9)], outbox: [text(2, { state: 'failed' })] },
    'day outbox:c2 message:m9',
  ],
  [
    'notices',
    { messages: [harsh], outbox: [held], tipFor: 'm1', note: 'video', typing: true, intro: true },
    'intro day message:m1 bother tip note tone typing',
  ],
  [
    'what is missing shows as soon as something stands behind it',
    { messages: [message(1), message(2)], behind: { after: 'm1' }, outbox: [text(3)] },
    'day message:m1 gap message:m2 outbox:c3',
  ],
  [
    'nothing stands behind it yet',
    { messages: [message(1)], behind: { after: 'm1' }, outbox: [text(3)] },
    'day message:m1 outbox:c3',
  ],
  [
    'a closed conversation asks nothing',
    { messages: [harsh], outbox: [held], note: 'video', typing: true, startLoaded: true, state: 'ended' },
    'day message:m1 ended',
  ],
])('%s', (_, input, expected) => {
  const named = ['opening', 'message', 'outbox', 'pending'];
  const rows = build(input).map(({ kind, key }) => (named.includes(kind) ? `${kind}:${key}` : kind));
  expect(rows.reverse().join(' ')).toBe(expected);
});

test.each([
  [true, ['sent', 'receipts', 'read', 'read', 'day']],
  [false, ['sent', 'sent', 'sent', 'day']],
])('with receipts %s, one receipt counts for all before it', (receiptsActive, expected) => {
  const rows = build({ messages: [own(1), own(2, { status: 'read' }), own(3)], receiptsActive });
  expect(rows.map((row) => (row.kind === 'message' ? row.status : row.kind))).toEqual(expected);
});

test('a jump goes to the message, not to the notice under it', () => {
  const rows = build({ messages: [harsh] });
  expect(rows[anchorIndex(rows, 'm1')].kind).toBe('message');
  expect(anchorIndex(rows, 'gone')).toBe(-1);
});
