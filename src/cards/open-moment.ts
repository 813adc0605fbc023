import { router } from 'expo-router';

import { useCallStore } from '@/core/chat/call-store';
import { onMemberLeft } from '@/core/member';
import type { LikeResult, ShortPerson } from '@/core/wire/interest';
import { useJustBlocked } from '@/safety/just-blocked';
import { useResumeSplash } from '@/shell/resume';
import { useCovers } from '@/ui/overlay/cover';

import { momentNow, useMutualMoment, type PendingMoment } from './mutual-store';

/** What the member has been told of. */
let told: PendingMoment[] = [];
let waiting: PendingMoment[] = [];

onMemberLeft(() => {
  told = [];
  waiting = [];
});

/** Takes the place of the screen in front, or lies over it. */
type Move = 'replace' | 'push';

const isBlocked = ({ person }: PendingMoment) => useJustBlocked.getState().includes(person.id);

/** The answer to an interest may leave out the match's id, which the service's own word of it has. */
const isTold = ({ matchId, person }: PendingMoment) =>
  told.some((known) =>
    matchId && known.matchId ? matchId === known.matchId : person.id === known.person.id,
  );

/** Behind a lock, a gate or the splash it would begin unseen. */
const isHidden = () => useCovers.getState().up > 0 || useResumeSplash.getState().showing;

function open(moment: PendingMoment, move: Move): void {
  useMutualMoment.getState().show(moment);
  if (move === 'replace' || useCallStore.getState().shown === null) return router[move]('/mutual');
  // It would hide the ringing.
  const stop = useCallStore.subscribe(({ shown }) => {
    if (shown !== null) return;
    stop();
    if (useMutualMoment.getState().pending === moment) router.push('/mutual');
  });
}

/**
 * Celebrates a match: each once, by whichever way the app hears of it, one after another,
 * and none with somebody whom the member has blocked meanwhile.
 */
export function openMoment(moment: PendingMoment, move: Move = 'push'): 'opened' | 'waits' | 'dropped' {
  if (isBlocked(moment) || isTold(moment)) return 'dropped';
  told.push(moment);
  if (useMutualMoment.getState().pending || isHidden()) {
    waiting.push(moment);
    return 'waits';
  }
  open(moment, move);
  return 'opened';
}

/** Once the last one is closed, or nothing hides the app any more. */
export function openNextMoment(): void {
  waiting = waiting.filter((moment) => !isBlocked(moment));
  const next = waiting.shift();
  if (next) open(next, 'push');
}

/** What the member's own interest has come to. */
export const openMatch = (result: LikeResult, person: ShortPerson, move?: Move) =>
  result.matched ? openMoment(momentNow(result, person), move) : 'dropped';
