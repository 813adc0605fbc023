import { router, type Href } from 'expo-router';
import { useState } from 'react';

import { useFeed } from '@/core/deck/feed-store';

import type { useProximity } from './location/use-proximity';
import { CityPickerSheet } from './location/CityPickerSheet';
import { LocationSheet } from './location/LocationSheet';
import { NewGlanceSheet } from './overlays/NewGlanceSheet';
import { AdvancedPreferencesSheet } from './preferences/AdvancedPreferencesSheet';
import type { PreferencesDraft } from './preferences/filters-model';
import { PreferencesSheet } from './preferences/PreferencesSheet';
import { useAppOpenSheets } from './use-app-open-sheets';

export type PreferencesLevel = 'simple' | 'advanced' | null;

interface DiscoverSheetsProps {
  preferences: PreferencesLevel;
  onPreferences: (level: PreferencesLevel) => void;
  proximity: ReturnType<typeof useProximity>;
}

/** The sheets of the screen as a whole: preferences, location, and news since the last visit. */
export function DiscoverSheets({ preferences, onPreferences, proximity }: DiscoverSheetsProps) {
  const ready = useFeed((feed) => feed.status === 'ready');
  // The news waits for the first question about location.
  const asking = proximity.sheetOpen || proximity.pickerOpen;
  const { glance, open, glanceSeen, closeGlance } = useAppOpenSheets(ready && !asking);

  const [unsaved, setUnsaved] = useState<Partial<PreferencesDraft>>({});
  function close() {
    setUnsaved({});
    onPreferences(null);
  }
  function leaveFor(href: Href) {
    close();
    router.push(href);
  }

  function see() {
    closeGlance();
    // Who a nameless glance came from is for the member to guess.
    if (glance?.kind !== 'named') router.push('/games/glance');
    else router.push({ pathname: '/person/[id]', params: { id: glance.id } });
  }

  return (
    <>
      <PreferencesSheet
        open={preferences === 'simple'}
        unsaved={unsaved}
        onClose={close}
        onCity={() => leaveFor('/settings/location')}
        onAdvanced={(changes) => {
          setUnsaved(changes);
          onPreferences('advanced');
        }}
        onTravel={() => leaveFor('/settings/travel')}
      />
      <AdvancedPreferencesSheet
        open={preferences === 'advanced'}
        unsaved={unsaved}
        onClose={() => onPreferences('simple')}
        onSaved={close}
      />
      {glance && (
        <NewGlanceSheet sheet={glance} open={open} onShown={glanceSeen} onSee={see} onLater={closeGlance} />
      )}
      <LocationSheet
        open={proximity.sheetOpen}
        onAllow={proximity.allow}
        onTypeCity={proximity.typeCity}
        onClose={proximity.closeSheet}
      />
      <CityPickerSheet
        open={proximity.pickerOpen}
        onClose={proximity.closePicker}
        onPick={proximity.pickCity}
      />
    </>
  );
}
