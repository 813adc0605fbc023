import { useEffect, useRef, useState } from 'react';

import { dismissKeyboard } from '@/platform/view/keyboard';
import { useApiErrorToast } from '@/ui/overlay/error-copy';
import { useToast } from '@/ui/overlay/use-toast';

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
  const toast = useToast();
  const showError = useApiErrorToast();
  const [busy, setBusy] = useState(false);
  const flying = useRef(false);
  const newest = useRef(saveAnswer);
  useEffect(() => {
    newest.current = saveAnswer;
  });

  /** Resolves with whether it was saved. */
  const run = async (action: () => Promise<unknown>): Promise<boolean> => {
    if (flying.current) return false;
    flying.current = true;
    setBusy(true);
    toast.endComplaint();
    // On the phone a field keeps the keyboard, though no finger reaches it.
    dismissKeyboard();
    const isLatest = beginSave();
    const saved = await (async () => action())().then(
      () => true,
      (error: unknown) => {
        showError(error, isLatest() ? () => isLatest() && run(action) : undefined);
        return false;
      },
    );
    flying.current = false;
    setBusy(false);
    return saved;
  };

  return { busy, run, submit: () => run(async () => newest.current?.()) };
}
