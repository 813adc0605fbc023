import Animated from 'react-native-reanimated';

import { useBirthday } from '@/cards/play/play-api';
import { useMyLocation } from '@/core/location-api';
import { usePrefs } from '@/core/prefs';
import { useQuickSignInOn } from '@/core/quick-sign-in';
import type { TextKey } from '@/i18n/translate';
import { useI18n } from '@/i18n/use-i18n';
import { usePrivacy } from '@/safety/safety-api';
import { standingOf } from '@/safety/standing';
import { riseItem, useRm } from '@/ui/motion';
import { GroupedCard } from '@/ui/rows/GroupedCard';
import { GroupLabel } from '@/ui/rows/GroupLabel';
import { SettingsRow } from '@/ui/rows/SettingsRow';

import { SETTINGS_GROUPS, SETTINGS_MAP, type SettingsPlace } from './settings-map';

/** The search has no entry for deleting here: it finds it on the pause screen. */
const ROWS: readonly SettingsPlace[] = [
  ...SETTINGS_MAP,
  { id: 'delete', group: 'account', route: '/settings/pause', label: 'j7.u.pause.deleteRow' },
];

/** What is set now, by row. */
function useValues(): Partial<Record<string, TextKey>> {
  const appearance = usePrefs((prefs) => prefs.appearance);
  const quick = useQuickSignInOn();
  const birthday = useBirthday().data;
  const privacy = usePrivacy().data;
  const place = useMyLocation().data;
  return {
    quick: quick ? 'j7.u.settings.quickOn' : 'j7.u.settings.quickOff',
    language: 'j7.settings.languageValue',
    appearance: `j7.settings.look.${appearance}`,
    location: standingOf(undefined, privacy, place?.source).location,
    birthday:
      birthday && (birthday.tellOthers ? 'j7.u.settings.birthdayShown' : 'j7.u.settings.birthdayHidden'),
  };
}

export function HubGroups({ onOpen }: { onOpen: (row: SettingsPlace) => void }) {
  const { t } = useI18n();
  const rm = useRm();
  const values = useValues();

  return Object.entries(SETTINGS_GROUPS).map(([group, title], index) => (
    <Animated.View key={group} entering={riseItem(rm, index)} style={{ gap: 8 }}>
      <GroupLabel>{t(title)}</GroupLabel>
      <GroupedCard>
        {ROWS.filter((row) => row.group === group).map((row) => {
          const value = values[row.id] ?? row.sub;
          return (
            <SettingsRow
              key={row.id}
              label={t(row.label)}
              value={value && t(value)}
              chevron={row.id !== 'logout'}
              onPress={() => onOpen(row)}
              testID={`settings-${row.id}`}
            />
          );
        })}
      </GroupedCard>
    </Animated.View>
  ));
}
