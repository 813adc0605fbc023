import { serviceNow } from '@/core/service-clock';
import type { ComposedKind, GameOf, GameView, ThreadGameKind, Truths } from '@/core/wire/games';
import type { TextKey } from '@/i18n/translate';

export type InviteState =
  'pending' | 'received' | 'accepted' | 'declined' | 'gone' | 'expired' | 'unavailable' | 'game';

interface Circumstances {
  /** The member has opened the game since it was accepted. */
  opened: boolean;
  /** The conversation has ended or is blocked. */
  closed: boolean;
  now?: number;
}

export function inviteState(
  { kind, status, invitedByMe, expiresAt }: GameView,
  { opened, closed, now = serviceNow() }: Circumstances,
): InviteState {
  if (status === 'expired' || status === 'unavailable') return status;
  if (status === 'invited') {
    if (Date.parse(expiresAt ?? '') <= now) return 'expired';
    if (closed) return 'unavailable';
    return invitedByMe ? 'pending' : 'received';
  }
  if (status === 'declined') return invitedByMe ? 'declined' : 'gone';
  const isGift = kind === 'playlist' || kind === 'birthday_card';
  return status === 'active' && invitedByMe && !opened && !isGift ? 'accepted' : 'game';
}

export const finishedInvite = (state: InviteState): boolean =>
  state === 'declined' || state === 'expired' || state === 'unavailable';

export const isSuperseded = (view: GameView, initial: GameView | null): boolean =>
  view.superseded === true || initial?.superseded === true;

export const offersEndActions = ({ closed, superseded }: { closed: boolean; superseded: boolean }): boolean =>
  !closed && !superseded;

export const needsComposer = (kind: ThreadGameKind): kind is ComposedKind =>
  kind === 'two_truths' || kind === 'three_photos' || kind === 'playlist' || kind === 'birthday_card';

export const nameKey = (kind: ThreadGameKind): TextKey =>
  kind === 'xo' || kind === 'bottle' || kind === 'two_truths'
    ? `j8.chat.name.${kind}`
    : `j5.game.name.${kind}`;

/** The number in "This or that · 2 of 5". */
export const pairNumber = ({ revealed, answered, total }: GameOf<'this_or_that'>): number =>
  Math.max(1, Math.min(total, revealed.length || answered + 1));

/** What was written, once it is fit to be sent. */
export function truthsOf(written: string[], lie: number | null, why: string): Truths | null {
  const lines = written.map((line) => line.trim());
  const whole = lines.every(Boolean) && new Set(lines).size === lines.length && why.trim() !== '';
  return whole && lie !== null ? { lines, lie, why: why.trim() } : null;
}
