import { useIsFocused } from 'expo-router';
import { CakeIcon } from 'phosphor-react-native/src/icons/Cake';
import { ChatCircleIcon } from 'phosphor-react-native/src/icons/ChatCircle';
import { CrosshairIcon } from 'phosphor-react-native/src/icons/Crosshair';
import { SparkleIcon } from 'phosphor-react-native/src/icons/Sparkle';
import { SpeakerHighIcon } from 'phosphor-react-native/src/icons/SpeakerHigh';
import { UsersIcon } from 'phosphor-react-native/src/icons/Users';
import { VibrateIcon } from 'phosphor-react-native/src/icons/Vibrate';
import { useEffect, useState } from 'react';
import { View } from 'react-native';

import { usePrefs } from '@/core/prefs';
import type { NotificationSwitches } from '@/core/wire/settings';
import type { TextKey } from '@/i18n/translate';
import { useI18n } from '@/i18n/use-i18n';
import { onAppPhase } from '@/platform/lifecycle';
import { openAppSettings } from '@/platform/open';
import { readPermission, type Grant } from '@/platform/permissions';
import { InfoCard, RoomySwitchRow } from '@/safety/kit';
import { useNotificationSwitches } from '@/safety/safety-api';
import { useSwitchToggle } from '@/safety/switch-writers';
import { Button } from '@/ui/controls/Button';
import { FocusTarget } from '@/ui/FocusTarget';
import { DG } from '@/ui/glyphs/glyphs';
import type { GlyphComponent } from '@/ui/Icon';
import { PageScreen } from '@/ui/page-scaffolds';
import { Txt } from '@/ui/Txt';
import { useSingleFlight } from '@/ui/use-single-flight';

import { enablePush } from './push/engine';

type Name = keyof NotificationSwitches;

const ROWS: [name: Name, icon: GlyphComponent, label: TextKey, sub?: TextKey][] = [
  ['messages', ChatCircleIcon, 'j6.notif.messages', 'j6.notif.messagesSub'],
  ['mutual', SparkleIcon, 'j6.notif.mutual'],
  ['newPeople', UsersIcon, 'j6.notif.newPeople', 'j6.notif.newPeopleSub'],
  ['messagePreview', DG.eye, 'j6.notif.preview', 'j6.notif.previewSub'],
  ['games', DG.game, 'j6.u.notifGames', 'j6.u.notifGamesSub'],
  ['birthday', CakeIcon, 'j9.notif.birthday', 'j9.notif.birthdaySub'],
  ['focus', CrosshairIcon, 'j9.notif.focus', 'j9.notif.focusSub'],
  ['leaderboardWeekly', DG.podium, 'j9.notif.leaderboard', 'j9.notif.leaderboardSub'],
  ['sound', SpeakerHighIcon, 'j6.notif.sound', 'j6.notif.soundSub'],
  ['haptics', VibrateIcon, 'j6.notif.haptics', 'j6.notif.hapticsSub'],
];

/** "denied" only when the system won't ask again. */
const readLeave = (): Promise<Grant['status']> =>
  readPermission('notifications').then(
    ({ status, canAskAgain }) => (status === 'denied' && canAskAgain ? 'undetermined' : status),
    () => 'undetermined',
  );

/** What the phone allows; it is changed in the phone's settings, while the app is away. */
function usePhonesLeave() {
  const focused = useIsFocused();
  const [leave, setLeave] = useState<Grant['status']>();
  const { busy, run } = useSingleFlight();
  useEffect(() => {
    if (!focused) return;
    const read = () => void readLeave().then(setLeave);
    read();
    return onAppPhase((phase) => phase === 'active' && read());
  }, [focused, busy]);
  return { leave, turnOn: () => run(() => enablePush({ explicit: true }).catch(() => {})) };
}

export function NotificationSettings() {
  const { t } = useI18n();
  const switches = useNotificationSwitches().data;
  const toggle = useSwitchToggle();
  const { leave, turnOn } = usePhonesLeave();
  const blocked = leave === 'denied';

  function change(name: Name, value: boolean) {
    // These two are the phone's own as well, whatever the service answers.
    if (name === 'sound') usePrefs.getState().setSound(value);
    if (name === 'haptics') usePrefs.getState().setHaptics(value);
    toggle({ name, value });
  }

  const footer = blocked ? (
    <Button
      label={t('j6.notif.osOpen')}
      onPress={() => void openAppSettings().catch(() => {})}
      testID="notif-open-settings"
    />
  ) : (
    leave === 'undetermined' && (
      <Button label={t('j6.u.notifTurnOn')} onPress={turnOn} testID="notif-turn-on" />
    )
  );

  return (
    <PageScreen title={t('j6.notif.title')} testID="notification-settings" footer={footer}>
      {blocked && (
        <InfoCard
          tone="ink"
          title={t('j6.notif.osTitle')}
          text={t('j6.notif.osBody')}
          testID="notif-os-off"
        />
      )}
      <View>
        {(blocked ? ROWS.slice(0, 2) : ROWS).map(([name, icon, label, sub]) => (
          <FocusTarget key={name} id={name} bleed={12} radius={12}>
            <RoomySwitchRow
              icon={icon}
              label={t(label)}
              sub={sub && !blocked ? t(sub) : undefined}
              value={!blocked && (switches?.[name] ?? (name === 'sound' || name === 'haptics'))}
              onValueChange={(value) => change(name, value)}
              disabled={!switches}
              dim={blocked}
              testID={`notif-${name}`}
            />
          </FocusTarget>
        ))}
      </View>
      {!blocked && (
        <Txt size={12.5} lh={20} color="fg2">
          {t('j6.notif.foot')}
        </Txt>
      )}
    </PageScreen>
  );
}
