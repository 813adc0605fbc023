import { MutationObserver, type QueryKey } from '@tanstack/react-query';

import { isRefusal } from '@/core/errors';
import { inTurn } from '@/core/keep-answer';
import { onMemberLeft } from '@/core/member';
import { queryClient } from '@/core/query-client';
import { keys } from '@/core/query-keys';
import { useApiErrorToast } from '@/ui/overlay/error-copy';

import { safetyApi } from './safety-api';

interface Change<Name> {
  name: Name;
  value: boolean;
}

/** A switch with writes under way: how many, and where the service has it. */
interface Unsettled {
  writes: number;
  saved: boolean | undefined;
}

/** Moves a switch at once and tells the service in the order of the taps; offline the writes wait, or fail at once. */
export function switchWriter<Name extends string>(
  queryKey: QueryKey,
  patch: (changes: Partial<Record<Name, boolean>>) => Promise<Record<Name, boolean>>,
  { waits = true } = {},
) {
  const unsettled = new Map<Name, Unsettled>();
  /** No answer came to a write, which may have arrived all the same. */
  let unsure = false;
  onMemberLeft(() => unsettled.clear());

  const cached = () => queryClient.getQueryData<Record<Name, boolean>>(queryKey);

  function show(name: Name, value: boolean | undefined) {
    if (!cached()) return;
    // A read that is under way may tell of the time before the change.
    void queryClient.cancelQueries({ queryKey });
    queryClient.setQueryData(queryKey, { ...cached(), [name]: value });
  }

  return async ({ name, value }: Change<Name>): Promise<void> => {
    const field = unsettled.get(name) ?? { writes: 0, saved: cached()?.[name] };
    const sameMember = () => unsettled.get(name) === field;
    unsettled.set(name, field);
    field.writes += 1;
    show(name, value);

    const changes: Partial<Record<Name, boolean>> = {};
    changes[name] = value;
    const write = new MutationObserver(queryClient, {
      mutationFn: patch,
      networkMode: waits ? 'online' : 'always',
    });
    try {
      const answer = await inTurn(queryKey, () => write.mutate(changes));
      field.saved = answer[name];
      if (sameMember() && !cached()) queryClient.setQueryData(queryKey, answer);
    } catch (error) {
      unsure ||= !isRefusal(error);
      throw error;
    } finally {
      field.writes -= 1;
      // The answer to an earlier tap must not move the switch back under a later one.
      if (sameMember() && !field.writes) {
        unsettled.delete(name);
        if (field.saved !== undefined) show(name, field.saved);
      }
      if (unsure && !unsettled.size) {
        unsure = false;
        void queryClient.invalidateQueries({ queryKey });
      }
    }
  };
}

export const writePrivacy = switchWriter(keys.settings.privacy, safetyApi.patchPrivacy);
const writeSwitch = switchWriter(keys.settings.notifications, safetyApi.patchSwitches);

/** A write that fails puts its switch back and says so in a toast, unless the caller has its own way. */
function useToggle<Name>(write: (change: Change<Name>) => Promise<void>) {
  const showError = useApiErrorToast();
  return (change: Change<Name>, onError: (error: unknown) => void = showError): void =>
    void write(change).catch(onError);
}

export const usePrivacyToggle = () => useToggle(writePrivacy);
export const useSwitchToggle = () => useToggle(writeSwitch);
