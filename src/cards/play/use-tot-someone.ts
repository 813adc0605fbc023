import { useQuery } from '@tanstack/react-query';
import { useEffect, useEffectEvent, useRef, useState } from 'react';

import { mayHaveActed } from '@/core/errors';
import { useMemberQuery } from '@/core/member-query';
import { queryClient } from '@/core/query-client';
import { keys } from '@/core/query-keys';
import { track } from '@/core/telemetry/analytics';
import type { GameFace, TotOption, TotSomeoneResult } from '@/core/wire/play';
import { useVerifyGate } from '@/identity/use-verify-gate';
import { useJustBlocked } from '@/safety/just-blocked';
import { feedback } from '@/ui/feedback';
import { useApiErrorToast } from '@/ui/overlay/error-copy';
import { useSingleFlight } from '@/ui/use-single-flight';

import type { LentBar } from '../ActionBar';
import { playApi, totSomeoneQuery } from './play-api';
import { passPerson } from '../answers';
import { useSendInterest } from '../use-send-interest';

/** The person on the this-or-that card; never asks the service. */
export const useTotSomeonePerson = (): GameFace | null =>
  useQuery({ ...totSomeoneQuery, enabled: false }).data?.card?.person ?? null;

/** The question, the member's choice and the other person's. */
export function useTotSomeone() {
  const showError = useApiErrorToast();
  const answering = useSingleFlight();
  const [chosen, setChosen] = useState<TotOption | null>(null);
  const [reveal, setReveal] = useState<TotSomeoneResult | null>(null);
  // Not read again once the service may have a choice: it would offer the next person, and the bar would act on them.
  const [held, setHeld] = useState(false);
  const offered = useMemberQuery({ ...totSomeoneQuery, enabled: !held }).data?.card;
  const card = useJustBlocked().some((id) => id === offered?.person.id) ? null : offered;

  function choose(option: TotOption) {
    if (!card || chosen) return;
    answering.run(() => {
      feedback('select');
      setChosen(option);
      setHeld(true);
      void queryClient.cancelQueries(totSomeoneQuery);
      return playApi.totSomeoneAnswer(card.person.id, card.pair, option).then(
        (result) => {
          track('game_answer', { game: 'tot' });
          setReveal(result);
          void queryClient.invalidateQueries({ queryKey: keys.games.tot });
        },
        (error) => {
          setChosen(null);
          setHeld(mayHaveActed(error));
          showError(error);
        },
      );
    });
  }
  return { card, chosen, reveal, choose };
}

/** Lends the action bar a pass and an interest for this person; gives the gate's sheets to draw. */
export function useLentBar(
  person: GameFace | undefined,
  onDone: () => void,
  onBar?: (bar: LentBar | null) => void,
) {
  const showError = useApiErrorToast();
  const { guard, sheet } = useVerifyGate();
  const passing = useSingleFlight();
  const { send, pending } = useSendInterest({ onSent: onDone });
  const busy = passing.busy ? 'notNow' : pending ? 'interested' : null;

  const act = useRef<(wish: 'pass' | 'like') => void>(null);
  useEffect(() => {
    act.current = (wish) => {
      if (!person || busy) return;
      if (wish === 'like') guard('interest', () => send({ person }), { name: person.firstName });
      else passing.run(() => passPerson(person.id).then(onDone, showError));
    };
  });

  const lend = useEffectEvent((bar: LentBar | null) => onBar?.(bar));
  const hasPerson = !!person;
  useEffect(() => {
    if (!hasPerson) return;
    lend({ busy, onNotNow: () => act.current?.('pass'), onInterested: () => act.current?.('like') });
    return () => lend(null);
  }, [hasPerson, busy]);

  return sheet;
}
