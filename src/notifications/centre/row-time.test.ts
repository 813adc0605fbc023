import { expect, test, vi } from 'vitest';

import { relTime, rowDot, sectionOf } from './row-time';

// Its clocks went forward on 30 March 2025.
vi.stubEnv('TZ', 'Europe/Berlin');

test.each([
  ['2025-04-02T10:00:01', '2025-04-02T10:01', 'today', 'now'],
  ['2025-04-02T10:05', '2025-04-02T10:01', 'today', 'now'],
  ['2025-04-02T00:00:20', '2025-04-01T23:59:30', 'today', 'now'],
  ['2025-04-02T09:02', '2025-04-02T10:01', 'today', '59 min ago'],
  ['2025-04-02T09:01', '2025-04-02T10:01', 'today', '1 h ago'],
  ['2025-04-01T23:59', '2025-04-02T00:01', 'week', 'Tuesday'],
  ['2025-03-27T12:00', '2025-04-02T12:00', 'week', 'Thursday'],
  ['2025-03-26T12:00', '2025-04-02T12:00', 'earlier', '26 Mar'],
])('%s seen at %s', (at, now, section, label) => {
  expect(sectionOf(Date.parse(at), Date.parse(now))).toBe(section);
  expect(relTime(Date.parse(at), Date.parse(now), 'en')).toBe(label);
});

test.each([
  [{ read: true, resolvedAt: null }, '2025-04-07T23:59:59Z', true],
  [{ read: false, resolvedAt: null }, '2025-04-08T00:00:00Z', false],
  [{ read: false, resolvedAt: '2025-04-01T01:00:00Z' }, '2025-04-02T00:00:00Z', false],
  [{ read: false }, '2025-05-01T00:00:00Z', true],
  [{ read: true }, '2025-04-02T00:00:00Z', false],
])('the dot of %j at %s', (row, now, dot) =>
  expect(rowDot({ ...row, createdAt: '2025-04-01T00:00:00Z' }, Date.parse(now))).toBe(dot),
);
