import { useEffect, useRef } from 'react';

import { dismissKeyboard } from '@/platform/view/keyboard';
import { useApiErrorToast } from '@/ui/overlay/error-copy';
import { useSingleFlight } from '@/ui/use-single-flight';

/** Counts the saves of all steps: a toast outlives its step, and its retry must not undo a later save. */
let saves = 0;

const beginSave = () => {
  const save = ++saves;
  return () => save === saves;
};

/**
 * One save at a time for a step screen; a failure is told, with a retry where one helps.
 * `submit` runs `saveAnswer`, and its retry the newest one: the member may have changed the answer meanwhile.
 */
export function useCommit(saveAnswer?: () => unknown) {
  const showError = useApiErrorToast();
  const { busy, run: runAlone } = useSingleFlight();
  const newest = useRef(saveAnswer);
  useEffect(() => {
    newest.current = saveAnswer;
  });

  const run = (action: () => Promise<unknown>) =>
    runAlone(() => {
      // On the phone a field keeps the keyboard, though no finger reaches it.
      dismissKeyboard();
      const isLatest = beginSave();
      return action().catch((error: unknown) =>
        showError(error, isLatest() ? () => isLatest() && run(action) : undefined),
      );
    });

  return { busy, run, submit: () => run(async () => newest.current?.()) };
}
