import { useEffect, useEffectEvent, useState } from 'react';

import type { Gender } from '@/core/wire/common';
import type { ComposedKind, GameView } from '@/core/wire/games';
import { genderKey } from '@/i18n/labels';
import { hasText, type TextKey } from '@/i18n/translate';
import { useI18n } from '@/i18n/use-i18n';
import { SystemLine } from '@/ui/bubbles/SystemLine';
import { useNow } from '@/ui/use-now';

import type { CardContext, CardProps } from './card-context';
import {
  finishedInvite,
  inviteState,
  isSuperseded,
  nameKey,
  needsComposer,
  pairNumber,
  type InviteState,
} from './game-rules';
import { useGame, useGameMove, useInvite } from './game-state';
import { buzzForInvite } from './invite-buzz';
import { InviteCard } from './InviteCard';
import { BirthdayCardView } from './kinds/BirthdayCardView';
import { BottleCard } from './kinds/BottleCard';
import { FinishLine } from './kinds/FinishLine';
import { GuessAnswer } from './kinds/GuessAnswer';
import { Playlist } from './kinds/Playlist';
import { ThisOrThat } from './kinds/ThisOrThat';
import { ThreePhotos } from './kinds/ThreePhotos';
import { TwoTruthsCard } from './kinds/TwoTruthsCard';
import { XoCard } from './kinds/XoCard';
import { CardShell } from './kit/CardShell';
import { Waiting } from './kit/lines';
import { useStoredFlag } from './use-stored-flag';

interface GameCardProps {
  threadId: string;
  gameId: string;
  /** The game as it came with its message. */
  initial: GameView | null;
  peerName: string;
  myName: string;
  gender: Gender | null;
  closed: boolean;
  /** The next game of this kind has to be written first. */
  onPlayAgain: (kind: ComposedKind) => void;
  onAddSong: (gameId: string) => void;
  /** The member has begun the game: it takes the place of its invitation, and more room. */
  onBegin: () => void;
}

/** A game message of a conversation, from the invitation to the result. */
export function GameCard(props: GameCardProps) {
  const game = useGame(props.gameId, props.initial);
  return game ? <LoadedCard {...props} game={game} /> : null;
}

function statusKey(
  state: Exclude<InviteState, 'gone'>,
  { status, yourTurn }: GameView,
  closed: boolean,
): TextKey {
  if (state !== 'accepted' && state !== 'game') return `j8.invite.${state}`;
  if (status === 'done') return 'j8.bottle.over';
  if (closed) return 'j5.game.closed';
  if (yourTurn) return 'j8.invite.accepted';
  return state === 'game' ? 'j5.game.theirTurn' : 'j8.invite.acceptedWait';
}

function LoadedCard(props: GameCardProps & { game: GameView }) {
  const { threadId, game, initial, peerName, myName, gender, closed, onPlayAgain, onAddSong, onBegin } =
    props;
  const { id, kind, sentAt, invitedByMe: mine } = game;
  const { t } = useI18n();
  const { move, sending } = useGameMove(threadId, id, kind, game.kind === 'bottle' ? game.rounds : undefined);
  const { invite, inviting } = useInvite(threadId);
  const [opened, open] = useStoredFlag(`chat.game.opened.${id}`);
  const now = useNow(60_000, [Date.parse(game.expiresAt ?? '')]);
  const state = inviteState(game, { opened, closed, now });

  useEffect(() => {
    if (state === 'received') buzzForInvite(id, sentAt);
  }, [state, id, sentAt]);

  const [before] = useState({ state, opened });
  const byMember = opened !== before.opened || sending?.type === 'accept';
  const begun = state === 'game' && before.state !== 'game' && byMember;
  const begin = useEffectEvent(onBegin);
  useEffect(() => {
    if (begun) begin();
  }, [begun]);

  if (state === 'gone') return null;
  if (game.status === 'closed')
    return <SystemLine text={t('j5.game.closed')} testID={`j8-game-closed-${id}`} />;
  // A newer service may know more kinds than this build.
  if (!hasText(nameKey(kind)))
    return <SystemLine text={t('j8.invite.unavailable')} testID={`j8-game-unknown-${id}`} />;
  if (game.kind === 'birthday_card') {
    return (
      <BirthdayCardView design={game.design} text={game.text} mine={mine} from={mine ? myName : peerName} />
    );
  }

  // A birthday card or a song on its way doesn't hold up a game that goes on.
  const over = game.status === 'done' || state === 'expired';
  const ctx: CardContext = {
    peerName,
    gender,
    closed,
    superseded: isSuperseded(game, initial),
    move,
    sending,
    busy: sending !== null || (over && inviting),
    again: () => (needsComposer(kind) ? onPlayAgain(kind) : invite({ kind })),
  };
  const name = t(nameKey(kind));
  const status = t(statusKey(state, game, closed), { name: peerName });
  const label = t('j8.invite.a11y', { game: name, status });
  const shell = { kind, name, mine, dashed: finishedInvite(state), label, testID: `j8-game-${id}` };

  if (state === 'game') return <KindCard v={game} ctx={ctx} shell={shell} onAddSong={() => onAddSong(id)} />;
  return <InviteCard state={state} status={status} ctx={ctx} shell={shell} onOpen={open} />;
}

function KindCard({ v, ctx, shell, onAddSong }: CardProps<GameView['kind']> & { onAddSong: () => void }) {
  const { t } = useI18n();
  if (v.kind === 'xo') return <XoCard v={v} ctx={ctx} shell={shell} />;
  if (v.kind === 'bottle') return <BottleCard v={v} ctx={ctx} shell={shell} />;
  if (v.kind === 'two_truths') return <TwoTruthsCard v={v} ctx={ctx} shell={shell} />;

  function body() {
    if (v.kind === 'this_or_that') return <ThisOrThat v={v} ctx={ctx} />;
    if (v.kind === 'guess_answer') return <GuessAnswer v={v} ctx={ctx} />;
    if (v.kind === 'finish_line') return <FinishLine v={v} ctx={ctx} />;
    if (v.kind === 'three_photos') return <ThreePhotos v={v} ctx={ctx} />;
    if (v.kind === 'playlist') return <Playlist v={v} ctx={ctx} onAdd={onAddSong} />;
    return (
      <Waiting
        ctx={ctx}
        title={t('j5.game.theirTurn', { name: ctx.peerName })}
        sub={t(`j5.game.thinking.${genderKey(ctx.gender)}`)}
      />
    );
  }
  const sub =
    v.kind === 'this_or_that' ? t('j5.tot.progress', { n: pairNumber(v), total: v.total }) : undefined;
  return (
    <CardShell {...shell} sub={sub}>
      {body()}
    </CardShell>
  );
}
