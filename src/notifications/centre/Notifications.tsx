import { useLocalSearchParams } from 'expo-router';
import { StyleSheet, View } from 'react-native';

import type { AppNotification } from '@/core/wire/notices';
import { useI18n } from '@/i18n/use-i18n';
import { ReminderInfoCard } from '@/identity/ReminderInfoCard';
import { RetakeButton } from '@/identity/RetakeButton';
import { needsSelfie } from '@/identity/status-rules';
import { useVerification } from '@/identity/verification-api';
import { useScreenshotGuard } from '@/safety/screenshot-guard';
import { protects } from '@/safety/shot-rules';
import { FirstLoadGate } from '@/shell/FirstLoadGate';
import { PushedHeader } from '@/ui/controls/headers';
import { Footer } from '@/ui/Footer';
import { ListSkeleton } from '@/ui/lists/ListSkeleton';
import { PagedList } from '@/ui/lists/PagedList';
import { useRefresh } from '@/ui/lists/use-refresh';
import { useApiErrorToast } from '@/ui/overlay/error-copy';
import { Screen, useBottomGap } from '@/ui/Screen';
import { EmptyState } from '@/ui/states/EmptyState';
import { Txt } from '@/ui/Txt';
import { useNow } from '@/ui/use-now';

import { dismissRow } from '../notice-changes';
import { useNotificationList } from '../use-notification-list';
import { rowView } from '../row-view';
import { LEAD_SIZE } from './NoticeLeadMark';
import { NotificationRow } from './NotificationRow';
import { ReviewSheet } from './ReviewSheet';
import { relTime, rowDot, sectionOf } from './row-time';
import { SleepyBellScene } from './SleepyBellScene';
import { useOpenRow } from './use-open-row';

export function Notifications() {
  const { flash } = useLocalSearchParams<{ flash?: string }>();
  const { t, lang } = useI18n();
  const bottomGap = useBottomGap();
  const showError = useApiErrorToast();
  const now = useNow();
  const list = useNotificationList();
  const pull = useRefresh(list.refetch);
  const rows = list.data ?? [];
  const { openRow, reviewed, closeReview } = useOpenRow(rows);

  const unverified = needsSelfie(useVerification().data);
  const reminding = unverified && rows.some(({ kind }) => kind.startsWith('verification_'));
  const shotNotice = useScreenshotGuard(rows.some((row) => row.photo && protects(row)));

  function draw(row: AppNotification, index: number) {
    const at = Date.parse(row.createdAt);
    const section = sectionOf(at, now);
    const first = index === 0 || sectionOf(Date.parse(rows[index - 1].createdAt), now) !== section;
    return (
      <>
        {first && section !== 'earlier' && (
          <Txt size={13} lh={20} weight={600} color="fg2" accessibilityRole="header" style={styles.section}>
            {t(`j9.n.${section}`)}
          </Txt>
        )}
        <NotificationRow
          index={index}
          view={rowView(row, lang)}
          time={relTime(at, now, lang)}
          photo={row.photo}
          read={row.read}
          dot={rowDot(row, now)}
          flash={row.id === flash}
          onOpen={() => openRow(row)}
          onDismiss={() => dismissRow(row.id).catch(showError)}
        />
      </>
    );
  }

  return (
    <Screen testID="notifications" gutter={0} gap={0} contentStyle={styles.screen}>
      <PushedHeader title={t('j9.notifications.title')} coralDot={!reminding} style={styles.sides} />
      <FirstLoadGate
        query={list}
        skeleton={
          <View style={[styles.sides, styles.skeleton]}>
            <ListSkeleton circle={LEAD_SIZE} />
          </View>
        }
      >
        {rows.length ? (
          <PagedList
            items={rows}
            keyOf={({ id }) => id}
            render={draw}
            gap={6}
            end={reminding ? <ReminderInfoCard /> : null}
            pull={pull}
            contentContainerStyle={[styles.sides, { paddingBottom: reminding ? 16 : bottomGap }]}
            testID="notifications-list"
          />
        ) : (
          <View style={[styles.empty, { paddingBottom: bottomGap }]}>
            <EmptyState
              message={t('j9.notifications.empty')}
              illustration={<SleepyBellScene />}
              testID="notifications-empty"
            />
          </View>
        )}
      </FirstLoadGate>
      {reminding && (
        <Footer style={[styles.sides, { paddingTop: 8, paddingBottom: bottomGap }]}>
          <RetakeButton />
        </Footer>
      )}
      <ReviewSheet notice={reviewed} onClose={closeReview} />
      {shotNotice}
    </Screen>
  );
}

const styles = StyleSheet.create({
  screen: { paddingBottom: 0 },
  sides: { paddingHorizontal: 20 },
  section: { paddingTop: 10, paddingBottom: 6, paddingHorizontal: 4 },
  skeleton: { paddingTop: 16 },
  empty: { flex: 1, justifyContent: 'center' },
});
