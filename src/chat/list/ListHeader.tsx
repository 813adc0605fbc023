import { useRouter } from 'expo-router';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated from 'react-native-reanimated';

import type { Thread } from '@/core/wire/chat';
import { useI18n } from '@/i18n/use-i18n';
import { HeaderPointsChip } from '@/rewards/HeaderPointsChip';
import { TabRootHeader } from '@/ui/controls/headers';
import { IconButton } from '@/ui/controls/IconButton';
import { DG } from '@/ui/glyphs/glyphs';
import { fadeIn, useRm } from '@/ui/motion';
import { OfflineSlot } from '@/ui/states/OfflineSlot';
import { Txt } from '@/ui/Txt';

import { openedDuring, type Absence } from './returning';

interface ListHeaderProps {
  threads: readonly Thread[];
  absence: Absence | null;
  coralDot: boolean;
  /** Under the title. */
  children: ReactNode;
}

export function ListHeader({ threads, absence, coralDot, children }: ListHeaderProps) {
  const { t } = useI18n();
  return (
    <View style={styles.blocks}>
      <OfflineSlot gutter={10} />
      <View style={[styles.blocks, styles.inset]}>
        {absence && <ReturningLine absence={absence} threads={threads} />}
        <TabRootHeader
          coralDot={coralDot}
          trailing={
            <>
              <SafetyShield />
              <HeaderPointsChip testID="j5-points-chip" />
            </>
          }
        />
        <Txt v="rootTitle" accessibilityRole="header">
          {t('j5.list.title')}
        </Txt>
        {children}
      </View>
    </View>
  );
}

function SafetyShield() {
  const { t } = useI18n();
  const router = useRouter();
  return (
    <IconButton
      testID="home-safety"
      icon={DG.shield}
      glyph={20}
      variant="outline"
      label={t('shell.safetyCentre')}
      onPress={() => router.push('/safety')}
    />
  );
}

function ReturningLine({ absence, threads }: { absence: Absence; threads: readonly Thread[] }) {
  const { t } = useI18n();
  const rm = useRm();
  const opened = openedDuring(absence, threads);
  if (!opened) return null;
  const what = t('j9.returning.opened', { name: opened.peer.firstName });
  return (
    <Animated.View entering={fadeIn(rm)}>
      <Txt testID="returning-line" size={13.5} lh={21} color="fg2" numberOfLines={2}>
        {t(absence.sinceYesterday ? 'j9.returning.yesterday' : 'j9.u.returningEarlier', { what })}
      </Txt>
    </Animated.View>
  );
}

const styles = StyleSheet.create({ blocks: { gap: 4 }, inset: { paddingHorizontal: 8 } });
