import { useIsFocused } from 'expo-router';
import { useEffect, useEffectEvent, useState } from 'react';

import { personAnswered } from '@/cards/answers';
import { glanceQuery, playApi } from '@/cards/play/play-api';
import { useFeed } from '@/core/deck/feed-store';
import { track } from '@/core/telemetry/analytics';
import type { GameFace } from '@/core/wire/play';
import { useJustBlocked } from '@/safety/just-blocked';
import { feedback } from '@/ui/feedback';
import { useApiErrorToast } from '@/ui/overlay/error-copy';
import { useOnceInFront } from '@/ui/use-once-in-front';
import { useSingleFlight } from '@/ui/use-single-flight';

import { toDiscover } from '../chrome';
import { isRoundClosed } from '../round-closed';
import { useRound } from '../use-round';
import { peekInTime } from './peek-query';

export interface Win {
  roundId: string;
  person: GameFace;
  others: GameFace[];
}

type View = { kind: 'play' } | { kind: 'wrong'; id: string; next: boolean } | ({ kind: 'win' } & Win);

const PLAY: View = { kind: 'play' };

/** The deck had left out those who were asked about. */
function reopenDeck(): void {
  const { end, cards, load, more } = useFeed.getState();
  if (end === 'exhausted') void (cards.length ? more() : load());
}

export function useGlanceGame() {
  const showError = useApiErrorToast();
  const focused = useIsFocused();
  const blocked = useJustBlocked();
  const { query, state, round, hold, end, ...reads } = useRound('glance', glanceQuery);
  const [view, setView] = useState(PLAY);
  const [selected, setSelected] = useState<string | null>(null);
  const [again, setAgain] = useState(false);
  const [done, setDone] = useState(false);
  const flight = useSingleFlight();
  useOnceInFront(done, toDiscover);

  const faces = (round?.candidates ?? []).filter(({ id }) => !blocked.includes(id));
  const picked = faces.find(({ id }) => id === selected);
  const busy = flight.busy || done;

  const lookAgain = useEffectEvent(() => state?.kind === 'none' && void query.refetch());
  useEffect(() => {
    if (focused) lookAgain();
  }, [focused]);

  function refresh() {
    reads.refresh();
    reopenDeck();
  }
  function leaveRound() {
    setView(PLAY);
    setSelected(null);
    end();
  }
  function moveOn() {
    leaveRound();
    setAgain(true);
    // Someone else may have glanced since the guess.
    refresh();
  }
  // Whoever was won has been blocked from elsewhere.
  if (view.kind === 'win' && blocked.includes(view.person.id)) leaveRound();

  function failed(error: unknown) {
    if (!isRoundClosed(error)) return showError(error);
    leaveRound();
    refresh();
  }

  function guess() {
    if (!round || !picked || view.kind !== 'play') return;
    hold();
    flight.run(() =>
      Promise.all([playApi.glanceGuess(round.id, picked.id), peekInTime(picked.id)]).then(
        ([{ correct, person: found, next }]) => {
          track('game_answer', { game: 'glance' });
          refresh();
          if (!correct) {
            feedback('miss');
            return setView({ kind: 'wrong', id: picked.id, next });
          }
          const person = found ?? picked;
          personAnswered(person.id, true);
          const others = faces.filter(({ id }) => id !== person.id).slice(0, 2);
          setView({ kind: 'win', roundId: round.id, person, others });
        },
        failed,
      ),
    );
  }

  function skip() {
    if (!round) return;
    setSelected(null);
    flight.run(() =>
      playApi.glanceSkip(round.id).then(({ next }) => {
        if (next) return moveOn();
        refresh();
        setDone(true);
      }, failed),
    );
  }

  return {
    query,
    state,
    round,
    faces,
    view,
    again,
    selected: picked?.id ?? null,
    select(id: string) {
      if (view.kind !== 'play' || busy) return;
      feedback('select');
      setSelected(id);
    },
    guess,
    skip,
    /** A guess or a skip is on its way. */
    busy,
    moveOn,
  };
}
