import { expect, test } from 'vitest';

import { laterCall } from '@/core/chat/call-record';
import type { Call } from '@/core/wire/calls';

import { callPhase, statusKey } from './call-rules';

const call = (state: Call['state'], direction: Call['direction'], endReason: Call['endReason'] = null) =>
  ({ state, direction, endReason }) as Call;

test.each([
  ['is being read', undefined, false, 'connecting'],
  ['does not exist', null, true, 'ended'],
  ['rings', call('ringing', 'incoming'), false, 'ringing'],
  ['rings on the other side', call('ringing', 'outgoing'), true, 'connecting'],
  ['was answered here', call('active', 'incoming'), true, 'live'],
  ['was answered on another phone', call('active', 'incoming'), false, 'ended'],
] as const)('a call that %s', (_, record, here, phase) => {
  expect(callPhase(record, { here, connected: true })).toBe(phase);
});

test.each([
  ['outgoing', 'missed', 'j5.call.missed'],
  ['incoming', 'missed', 'j5.call.ended'],
  ['outgoing', 'declined', 'j5.call.declinedByThem'],
  ['incoming', 'declined', 'j5.call.ended'],
  ['incoming', 'failed', 'j5.call.failed'],
  ['outgoing', 'unavailable', 'j5.call.unavailable'],
] as const)('an %s call that ended as %s', (direction, reason, key) => {
  expect(statusKey('ended', call('ended', direction, reason))).toBe(key);
});

test('a late record revives nothing, and a later end brings its reason', () => {
  const ended = call('ended', 'outgoing');
  expect(laterCall(ended, call('active', 'outgoing'))).toBe(ended);
  expect(laterCall(call('active', 'outgoing'), call('ringing', 'outgoing')).state).toBe('active');
  expect(laterCall(ended, call('ended', 'outgoing', 'missed')).endReason).toBe('missed');
});
