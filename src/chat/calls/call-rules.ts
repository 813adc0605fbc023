import { ringsHere } from '@/core/chat/call-record';
import type { Call } from '@/core/wire/calls';
import type { TextKey } from '@/i18n/translate';

export type CallPhase = 'connecting' | 'ringing' | 'live' | 'ended';

/**
 * `call` is undefined while it is being read and null when there is none. `here`: it was placed or answered on
 * this phone; on the member's other phones it is over.
 */
export function callPhase(
  call: Call | null | undefined,
  { here, connected }: { here: boolean; connected: boolean },
): CallPhase {
  if (call === undefined) return 'connecting';
  if (call === null || call.state === 'ended') return 'ended';
  if (ringsHere(call)) return 'ringing';
  if (!here) return 'ended';
  return call.state === 'active' && connected ? 'live' : 'connecting';
}

export function callAudioTarget(phase: CallPhase, speaker: boolean): 'speaker' | 'earpiece' | null {
  if (phase === 'ringing' || phase === 'ended') return null;
  return speaker ? 'speaker' : 'earpiece';
}

/** The line under the name, where no clock runs. */
export function statusKey(phase: CallPhase, call: Call | null | undefined): TextKey {
  if (phase !== 'ended') return phase === 'ringing' ? 'j5.call.ringing' : 'j5.call.connecting';
  const reason = call?.endReason;
  if (reason === 'unavailable' || reason === 'failed') return `j5.call.${reason}`;
  if (call?.direction === 'outgoing' && reason === 'missed') return 'j5.call.missed';
  if (call?.direction === 'outgoing' && reason === 'declined') return 'j5.call.declinedByThem';
  return 'j5.call.ended';
}
