import { useEffect, useRef, useState } from 'react';

import { playApi, useFocus } from '@/cards/play/play-api';
import { useLeave } from '@/cards/use-leave';
import { useFeed } from '@/core/deck/feed-store';
import { queryClient } from '@/core/query-client';
import { keys } from '@/core/query-keys';
import { serverRecord } from '@/core/server-record';
import { track } from '@/core/telemetry/analytics';
import type { CalendarMonth } from '@/core/wire/common';
import { JOB_KEYS, type JobKey } from '@/core/wire/profile-options';
import { switchWriter } from '@/safety/switch-writers';
import { feedback } from '@/ui/feedback';
import { useApiErrorToast } from '@/ui/overlay/error-copy';
import { useSingleFlight } from '@/ui/use-single-flight';

interface Choice {
  job: JobKey | null;
  /** As it was stored: one of the other calendar stays until the member touches the months. */
  birthMonth: CalendarMonth | null;
}

const focus = serverRecord(keys.games.focus, playApi.focus);

const saveFocus = ({ job, birthMonth }: Choice) =>
  focus.write(
    () => playApi.setFocus({ job, birthMonth }),
    ({ current }) => {
      const stored = current?.birthMonthIn;
      const sameMonth = stored?.calendar === birthMonth?.calendar && stored?.month === birthMonth?.month;
      return (current?.job ?? null) === job && sameMonth;
    },
  );

/** Whom Discover is to show first this week. */
export function useFocusChoice() {
  const showError = useApiErrorToast();
  const query = useFocus();
  const leave = useLeave();
  const saving = useSingleFlight();
  const [edited, setEdited] = useState<Partial<Choice>>({});

  const current = query.data?.current;
  const choice: Choice = {
    job: JOB_KEYS.find((key) => key === current?.job) ?? null,
    birthMonth: current?.birthMonthIn ?? null,
    ...edited,
  };
  const edit = (change: Partial<Choice>) => {
    // What is on its way can't be changed any more.
    if (saving.busy) return;
    // Before the stored choice has come, a tap on one half must not empty the other.
    setEdited({ ...(query.data ? choice : edited), ...change });
  };

  function save() {
    saving.run(() =>
      saveFocus(choice).then(
        () => {
          void useFeed.getState().load();
          track('focus_set');
          feedback('success');
          leave();
        },
        (error) => showError(error, () => latest.current()),
      ),
    );
  }
  // The toast sends what is chosen by then.
  const latest = useRef(save);
  useEffect(() => {
    latest.current = save;
  });

  return {
    query,
    ...choice,
    toggleJob: (job: JobKey) => edit({ job: job === choice.job ? null : job }),
    setMonth: (birthMonth: CalendarMonth | null) => edit({ birthMonth }),
    save,
    saving: saving.busy,
  };
}

const writeNotes = switchWriter(
  keys.games.focus,
  async (change: { notesOn?: boolean }) => {
    const answer = await playApi.setFocus({ notesOn: change.notesOn ?? true });
    void queryClient.invalidateQueries({ queryKey: keys.games.notesQuota });
    return { ...answer, notesOn: answer.notesOn ?? true };
  },
  { waits: false },
);

export function useNotesSwitch() {
  const showError = useApiErrorToast();
  const { data } = useFocus();
  const turn = (value: boolean) =>
    void writeNotes({ name: 'notesOn', value }).catch((error) => showError(error, () => turn(value)));
  return { value: !!data && (data.notesOn ?? true), disabled: !data, turn };
}
