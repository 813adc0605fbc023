import { useIsFocused, useLocalSearchParams } from 'expo-router';
import { useEffect, useEffectEvent, useRef, useState } from 'react';

import { playApi, totMatchesQuery, totRecord } from '@/cards/play/play-api';
import { totAnswered, totChoices } from '@/cards/play/tot';
import { useMemberQuery } from '@/core/member-query';
import { queryClient } from '@/core/query-client';
import { keys } from '@/core/query-keys';
import { track } from '@/core/telemetry/analytics';
import { TOT_PAIRS, type TotAnswers, type TotOption, type TotState } from '@/core/wire/play';
import { feedback } from '@/ui/feedback';
import { useRm } from '@/ui/motion';
import { useApiErrorToast } from '@/ui/overlay/error-copy';
import { useSingleFlight } from '@/ui/use-single-flight';

const PICKED_MS = 320;
const PICKED_RM_MS = 160;

/** The service's answer also says who chose the same. */
async function write(all: TotAnswers): Promise<TotState> {
  const { answers, matches } = await playApi.setTot(all);
  queryClient.setQueryData(totMatchesQuery.queryKey, { people: matches });
  return { answers };
}

const save = (all: TotAnswers) =>
  totRecord.write(
    () => write(all),
    ({ answers }) => String(totChoices(answers)) === String(totChoices(all)),
  );

export function useTotGame() {
  const rm = useRm();
  const showError = useApiErrorToast();
  const { data: state } = useMemberQuery(totRecord.query);
  /** The member has come to choose anew. */
  const { again } = useLocalSearchParams<{ again?: string }>();
  /** The answers of this visit, from the first tap until the service has them all. */
  const [own, setOwn] = useState<TotAnswers | null>(again ? {} : null);
  const [picked, setPicked] = useState<TotOption | null>(null);
  const [unsaved, setUnsaved] = useState(false);
  const saving = useSingleFlight();

  const answers = own ?? state?.answers ?? {};
  const nextStep = (given: TotAnswers) => TOT_PAIRS.findIndex(({ key }) => !totChoices(given, [key]).length);
  const step = nextStep(answers);
  const pair = step < 0 ? null : TOT_PAIRS[step];
  const done = !!state && !own && !pair;
  // Read again on the way back from a profile: its owner may have gone.
  const matches = useMemberQuery({
    ...totMatchesQuery,
    enabled: done,
    subscribed: useIsFocused(),
    staleTime: 0,
  });

  const started = useRef(false);
  const plays = !!state && !!pair;
  useEffect(() => {
    if (!plays || started.current) return;
    started.current = true;
    track('game_start', { game: 'tot' });
  }, [plays]);

  const send = (all: TotAnswers) => {
    setUnsaved(false);
    saving.run(() =>
      save(all).then(
        () => {
          track('game_answer', { game: 'tot' });
          void queryClient.invalidateQueries({ queryKey: keys.games.hub });
          // Profiles that were read before tell what was alike then, and the own one what was answered.
          const profiles = { queryKey: keys.discover.personAll };
          queryClient.removeQueries({ ...profiles, type: 'inactive' });
          void queryClient.invalidateQueries(profiles);
          setOwn(null);
        },
        (error) => {
          setUnsaved(true);
          showError(error, () => send(all));
        },
      ),
    );
  };

  function choose(option: TotOption) {
    if (!pair || picked || saving.busy) return;
    feedback('select');
    // Answers that the service tells of from now on would change the question under the finger.
    setOwn(answers);
    setPicked((first) => first ?? option);
  }
  const take = useEffectEvent((option: TotOption) => {
    if (!pair) return;
    const all = { ...answers, [pair.key]: option };
    setOwn(all);
    setPicked(null);
    if (nextStep(all) < 0) send(all);
  });
  useEffect(() => {
    if (!picked) return;
    const timer = setTimeout(() => take(picked), rm ? PICKED_RM_MS : PICKED_MS);
    return () => clearTimeout(timer);
  }, [picked, rm]);

  return {
    loaded: !!state,
    answers,
    step,
    pair,
    picked,
    choose,
    /** A question has been answered here, so the next one comes after it. */
    moved: totAnswered(own),
    saving: saving.busy,
    retry: unsaved ? () => send(answers) : null,
    done,
    matches,
  };
}
