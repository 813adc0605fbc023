import { expect, test } from 'vitest';

import { nextHref, readFlow, reportHref, unsafeHref } from './report-links';
import { reportRequest } from './report/report-request';

const flowAt = (href: unknown) => readFlow((href as { params: Record<string, string> }).params);

test('what a step has settled reaches the next, and depth counts the screens on the stack', () => {
  const reasons = flowAt(reportHref('u1', { entry: 'card', name: 'Sara J', messageId: 'm1' }));
  const unsafe = flowAt(nextHref('u1', 'unsafe', { ...reasons, category: 'unsafe', priority: true }));
  const details = flowAt(nextHref('u1', 'details', { ...unsafe, blocked: true }));
  const submitted = flowAt(nextHref('u1', 'submitted', details, { sla: 24 }));

  expect([reasons, unsafe, details].map(({ depth }) => depth)).toEqual([1, 2, 3]);
  expect(submitted).toEqual({
    entry: 'card',
    name: 'Sara J',
    messageId: 'm1',
    category: 'unsafe',
    priority: true,
    blocked: true,
    depth: 3,
  });
  expect(unsafeHref('u1', { entry: 'tab', name: 'Sara J' })).toHaveProperty('params', {
    id: 'u1',
    entry: 'tab',
    depth: '1',
  });
});

test.each([
  { depth: '0', category: 'spam' },
  { depth: '-1', entry: 'elsewhere' },
  { depth: '2.5', priority: 'true' },
  { depth: 'x', blocked: ['0', '1'], name: 'Somebody else' },
])('an address with %o says nothing', (params) => {
  expect(readFlow(params)).toEqual({ priority: false, blocked: false, depth: 1 });
});

test.each([
  [{ entry: 'card' }, '  ', { reason: 'other', alsoBlock: true, attachConversation: false }],
  [
    { entry: 'thread', category: 'fake', blocked: '1' },
    ' why ',
    { reason: 'fake', note: 'why', attachConversation: true },
  ],
  [
    { messageId: 'm1', category: 'unsafe', priority: '1' },
    '',
    { reason: 'unsafe', messageId: 'm1', priority: true, alsoBlock: true, attachConversation: true },
  ],
])('a report from %o carries only what was offered', (params, note, request) => {
  expect(reportRequest(readFlow(params), { note, attach: true, alsoBlock: true })).toEqual(request);
});
