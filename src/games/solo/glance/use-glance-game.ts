import { useIsFocused } from 'expo-router';
import { useEffect, useEffectEvent, useRef, useState } from 'react';

import { personAnswered } from '@/cards/answers';
import { glanceQuery, playApi } from '@/cards/play/play-api';
import { useMemberQuery } from '@/core/member-query';
import { queryClient } from '@/core/query-client';
import { keys } from '@/core/query-keys';
import { track } from '@/core/telemetry/analytics';
import type { GameFace, GlanceState } from '@/core/wire/play';
import { useJustBlocked } from '@/safety/just-blocked';
import { feedback } from '@/ui/feedback';
import { useApiErrorToast } from '@/ui/overlay/error-copy';
import { useOnceInFront } from '@/ui/use-once-in-front';
import { useSingleFlight } from '@/ui/use-single-flight';

import { toDiscover } from '../chrome';
import { isRoundClosed } from '../round-closed';
import { peekInTime } from './peek-query';

type Round = Extract<GlanceState, { kind: 'round' }>;

export interface Win {
  roundId: string;
  person: GameFace;
  others: GameFace[];
}

type View = { kind: 'play' } | { kind: 'wrong'; id: string; next: boolean } | ({ kind: 'win' } & Win);

const PLAY: View = { kind: 'play' };

const refresh = (...queryKeys: (readonly string[])[]) => {
  for (const queryKey of queryKeys) void queryClient.invalidateQueries({ queryKey });
};

export function useGlanceGame() {
  const showError = useApiErrorToast();
  const focused = useIsFocused();
  const blocked = useJustBlocked();
  const query = useMemberQuery(glanceQuery);
  const [view, setView] = useState(PLAY);
  const [selected, setSelected] = useState<string | null>(null);
  const [again, setAgain] = useState(false);
  const [done, setDone] = useState(false);
  /** From the guess on a round stays until the member moves on, whatever is read meanwhile. */
  const [held, setHeld] = useState<Round | null>(null);
  /** Still in the cache until the next one has come. */
  const [over, setOver] = useState<string | null>(null);
  const guessing = useSingleFlight();
  const skipping = useSingleFlight();
  useOnceInFront(done, toDiscover);

  const read = query.data?.kind === 'round' && query.data.id === over ? undefined : query.data;
  const state = held ?? read;
  const round = state?.kind === 'round' ? state : null;
  const faces = (round?.candidates ?? []).filter(({ id }) => !blocked.includes(id));
  const picked = faces.find(({ id }) => id === selected);
  const lost = view.kind === 'win' && blocked.includes(view.person.id);

  const lookAgain = useEffectEvent(() => query.data?.kind === 'none' && void query.refetch());
  useEffect(() => {
    if (focused) lookAgain();
  }, [focused]);

  const started = useRef<string>(undefined);
  const roundId = round?.id;
  useEffect(() => {
    if (!roundId || started.current === roundId) return;
    started.current = roundId;
    track('game_start', { game: 'glance' });
  }, [roundId]);

  function leaveRound() {
    setView(PLAY);
    setSelected(null);
    setHeld(null);
    setOver(roundId ?? null);
    refresh(keys.games.glance);
  }
  function moveOn() {
    leaveRound();
    setAgain(true);
  }
  // Whoever was won has been blocked from elsewhere.
  if (lost) {
    setView(PLAY);
    setSelected(null);
    setHeld(null);
    setOver(view.roundId);
  }

  function failed(error: unknown) {
    if (isRoundClosed(error)) leaveRound();
    else showError(error);
  }

  function guess() {
    if (!round || !picked || view.kind !== 'play') return;
    setHeld(round);
    const answer = Promise.all([playApi.glanceGuess(round.id, picked.id), peekInTime(picked.id)]);
    guessing.run(() =>
      answer.then(([{ correct, person = picked, next }]) => {
        track('game_answer', { game: 'glance' });
        refresh(keys.games.hub, keys.games.glance);
        if (!correct) {
          feedback('miss');
          return setView({ kind: 'wrong', id: picked.id, next });
        }
        personAnswered(person.id, true);
        const others = faces.filter(({ id }) => id !== person.id).slice(0, 2);
        setView({ kind: 'win', roundId: round.id, person, others });
      }, failed),
    );
  }

  const skip = () =>
    round &&
    skipping.run(() =>
      playApi.glanceSkip(round.id).then(({ next }) => {
        refresh(keys.games.hub);
        if (next) return moveOn();
        refresh(keys.games.glance);
        setDone(true);
      }, failed),
    );

  return {
    query: {
      ...query,
      data: state,
      status: state ? 'success' : query.isError ? 'error' : 'pending',
    } as const,
    state,
    round,
    faces,
    view,
    again,
    selected: picked?.id ?? null,
    select(id: string) {
      if (view.kind !== 'play' || guessing.busy) return;
      feedback('select');
      setSelected(id);
    },
    guess,
    guessing: guessing.busy,
    skip,
    skipping: skipping.busy || done,
    moveOn,
  };
}
