import { useNavigation } from 'expo-router';
import { useState } from 'react';

import type { AboutPatch } from '@/core/wire/about';
import type { OwnAbout } from '@/core/wire/profile';
import { useUnfinished } from '@/shell/use-unfinished';
import { useSingleFlight } from '@/ui/use-single-flight';

import type { Field } from '../fields';
import { useAboutSave } from '../use-about-save';

import { initialDraft, savePlan } from './draft';

/** The open fact with the member's changes, and the way on from it. */
export function useFieldDraft<Open extends Field>(first: Open, about: OwnAbout | null) {
  const navigation = useNavigation();
  const save = useAboutSave();
  const { busy, run } = useSingleFlight();
  const [{ field, byTap }, setOpen] = useState({ field: first, byTap: false });
  const [changes, setChanges] = useUnfinished<AboutPatch | null>(`about.${field}`, null, about);

  // Follows the profile: a save that ends late, or whose answer was lost, is what the changes are measured by.
  const start = initialDraft(about);
  const draft = { ...start, ...changes };
  const plan = changes && savePlan(field, start, draft);

  return {
    field,
    byTap,
    draft,
    busy,
    blocked: plan === 'invalid',
    set(change: AboutPatch) {
      // What changed during a save would look saved, and not be.
      if (!busy) setChanges((made) => ({ ...made, ...change }));
    },
    open(next: Open) {
      setOpen({ field: next, byTap: true });
      setChanges(null);
    },
    /** Saves what changed and goes on, unless the save failed or the member has left the screen. */
    saveThen(goOn: () => void) {
      if (busy || plan === 'invalid' || !navigation.isFocused()) return;
      if (!plan) return goOn();
      run(async () => {
        const saved = await save(field, plan);
        if (saved && navigation.isFocused()) goOn();
      });
    },
  };
}
