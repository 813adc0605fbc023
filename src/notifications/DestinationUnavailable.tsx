import { router, useLocalSearchParams, type Href } from 'expo-router';
import { StyleSheet, View } from 'react-native';

import { useI18n } from '@/i18n/use-i18n';
import { CALL_HOLD, resumeHolds } from '@/shell/resume-holds';
import { IconTile } from '@/ui/atoms/IconTile';
import { Button } from '@/ui/controls/Button';
import { PushedHeader } from '@/ui/controls/headers';
import { DG } from '@/ui/glyphs/glyphs';
import { TextLink } from '@/ui/links';
import { Screen } from '@/ui/Screen';
import { Txt } from '@/ui/Txt';

import { noteOpened } from './arrival';
import { useNoticeDots } from './dots';
import { pathForDestination } from './notice-routes';
import { refreshNotices } from './notifications-api';
import { useNotificationList } from './use-notification-list';

/** By how a screen's id begins; the first that fits. */
const AREAS = [
  ['APP-REWARDS-LEADERBOARD', 'leaderboard'],
  ['APP-REWARDS-', 'points'],
  ['APP-ACCOUNT-RESTRICTED', 'account'],
  ['APP-SUPPORT-', 'support'],
  ['APP-CHAT-', 'chat'],
  ['APP-DISCOVERY-PROFILE-DETAILS', 'person'],
  ['APP-GAMES-', 'games'],
  ['APP-VERIFY-', 'verification'],
  ['APP-SAFETY-', 'safety'],
  ['APP-PROFILE-', 'profile'],
] as const;

/** Stands in for the screen of a notice that couldn't be opened. */
export function DestinationUnavailable() {
  const params = useLocalSearchParams<{ screenId?: string; id?: string }>();
  const { id } = params;
  const screenId = String(params.screenId ?? '');
  const { t } = useI18n();
  const area = AREAS.find(([start]) => screenId.startsWith(start))?.[1];

  const known = [...(useNotificationList().data ?? []), ...(useNoticeDots().data?.paths ?? [])];
  const destination = known.find((notice) => notice.id === id && notice.destination)?.destination ?? {
    screenId,
    params: {},
  };

  function retry() {
    const path = pathForDestination(destination);
    if (!path) return refreshNotices();
    noteOpened({ path, id, destination });
    router.replace(path as Href);
  }

  function openCentre() {
    // Back to the centre where the notice was opened from it, in place of a second one, but not down past a call.
    const goTo = resumeHolds().has(CALL_HOLD) ? router.replace : router.dismissTo;
    goTo({ pathname: '/notifications', params: id ? { flash: id } : {} });
  }

  return (
    <Screen testID="destination-unavailable">
      <PushedHeader title={area && t(`j9.route.screen.${area}`)} mark={false} />
      <View style={styles.middle}>
        <View aria-hidden style={styles.tile}>
          <IconTile icon={DG.warning} size={60} />
        </View>
        <Txt v="stateTitle" align="center" accessibilityRole="header">
          {area
            ? t('j9.route.unavailable.title', { what: t(`j9.route.screen.${area}What`) })
            : t('j9.route.unavailable.titleAny')}
        </Txt>
        <Txt color="fg2" align="center">
          {t('j9.route.unavailable.body')}
        </Txt>
        <Button
          kind="ink"
          size={48}
          width="hug"
          label={t('j9.route.unavailable.retry')}
          onPress={retry}
          testID="unavailable-retry"
          style={styles.retry}
        />
        <TextLink
          kind="underlined"
          label={t('j9.route.unavailable.open')}
          onPress={openCentre}
          testID="unavailable-open-list"
        />
      </View>
    </Screen>
  );
}

const styles = StyleSheet.create({
  middle: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 8, paddingHorizontal: 16 },
  tile: { marginBottom: 8 },
  retry: { marginTop: 12 },
});
