import { router, useNavigation } from 'expo-router';
import { useRef, useState } from 'react';

import type { PersonOpen } from '@/core/wire/location';
import { useSingleFlight } from '@/ui/use-single-flight';

import { afterOpen, settle } from './day-limit';

interface Opening {
  /** Asks the service, which counts against the day's limit. */
  ask: (id: string) => Promise<PersonOpen>;
  onLimit: (resetsAt: string) => void;
  /** The person is no longer available. */
  onGone: (id: string) => void;
  onOpened?: (id: string) => void;
}

/** Opens people from a list, one at a time; `opening` is the one whose row waits. */
export function usePersonOpening({ ask, onLimit, onGone, onOpened }: Opening) {
  const navigation = useNavigation();
  const { busy, run } = useSingleFlight();
  const [id, setId] = useState<string | null>(null);
  const wanted = useRef(false);

  const open = (person: string) => {
    // Tapped again, whoever was given up is wanted after all.
    if (person === id) wanted.current = true;
    run(async () => {
      setId(person);
      wanted.current = true;
      const outcome = await settle(ask(person));
      const next = afterOpen(outcome);
      if (next === 'limit' && outcome.ok) onLimit(outcome.value.resetsAt);
      if (next === 'gone') onGone(person);
      // The member may have gone elsewhere meanwhile.
      if (next !== 'open' || !wanted.current || !navigation.isFocused()) return;
      onOpened?.(person);
      router.push({ pathname: '/person/[id]', params: { id: person } });
    });
  };

  /** The member has turned to something else on the same screen. */
  const giveUp = () => void (wanted.current = false);
  return { opening: busy ? id : null, open, giveUp };
}
