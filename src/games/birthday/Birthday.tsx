import { useEffect, useRef } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import Animated from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { birthdayQuery, playApi, useBirthday } from '@/cards/play/play-api';
import { useLeave } from '@/cards/use-leave';
import { inTurn } from '@/core/keep-answer';
import { useMe } from '@/core/me';
import { queryClient } from '@/core/query-client';
import { keys } from '@/core/query-keys';
import { track } from '@/core/telemetry/analytics';
import { parseIsoDate } from '@/i18n/dates';
import { useI18n } from '@/i18n/use-i18n';
import { sheetClosed } from '@/shell/tabs/open-sheets';
import { useOwnBack } from '@/shell/use-hardware-back';
import { WeightSettle } from '@/ui/accents/WeightSettle';
import { EmptyWordmark } from '@/ui/brand';
import { Button } from '@/ui/controls/Button';
import { feedback } from '@/ui/feedback';
import { D, fadeIn, rise, useRm } from '@/ui/motion';
import { StoryGround } from '@/ui/page-scaffolds';
import { useBottomGap } from '@/ui/Screen';
import { Txt } from '@/ui/Txt';

import { CornerClose } from '../solo/chrome';
import { CakeArt } from './CakeArt';
import { isBirthday } from './is-birthday';

/** The flame lights up with the sound. */
const CUE_MS = 420;

async function markSeen(): Promise<void> {
  // A read under way would bring the greeting back.
  await queryClient.cancelQueries(birthdayQuery);
  queryClient.setQueryData(birthdayQuery.queryKey, (state) => state && { ...state, greeting: false });
  await inTurn(keys.games.birthday, playApi.birthdaySeen);
}

/** The greeting on the member's birthday. */
export function Birthday() {
  const { t, lang } = useI18n();
  const rm = useRm();
  const { top } = useSafeAreaInsets();
  const bottomGap = useBottomGap();
  const state = useBirthday().data;
  const name = state?.firstName?.trim();
  const born = useMe().data?.profile?.birth_date;
  // Its notice leads here on later days too.
  const today = state?.greeting || (!!born && isBirthday(parseIsoDate(born), lang));
  const leave = useLeave();

  useEffect(() => {
    track('birthday_open');
    const timer = setTimeout(() => feedback('birthday'), CUE_MS);
    return () => {
      clearTimeout(timer);
      // Only now: the next sheet would open while this screen is still leaving.
      sheetClosed('birthday');
    };
  }, []);

  const seen = useRef(false);
  function close() {
    if (!seen.current) markSeen().catch(() => {});
    seen.current = true;
    leave();
  }
  useOwnBack(close);

  return (
    <StoryGround>
      <View
        accessibilityViewIsModal
        accessibilityLabel={t('j8.birthday.label')}
        testID="j8-birthday"
        style={styles.screen}
      >
        <CornerClose onPress={close} testID="j8-birthday-close" />
        <ScrollView
          showsVerticalScrollIndicator={false}
          contentContainerStyle={[styles.content, { paddingTop: top + 24, paddingBottom: bottomGap }]}
        >
          <Animated.View entering={rise(rm, { duration: D.slow })} style={styles.column}>
            <Animated.View entering={fadeIn(rm, { duration: D.retract })}>
              <EmptyWordmark />
            </Animated.View>
            <CakeArt litAfter={CUE_MS} />
            <WeightSettle size={26} lh={41} align="center" accessibilityRole="header" delay={700}>
              {name ? t('j8.birthday.title', { name }) : t('j8.birthday.titleNoName')}
            </WeightSettle>
            {today && (
              <Animated.View entering={fadeIn(rm, { duration: D.exitShort, delay: 900 })}>
                <Txt size={14.5} lh={24} color="fg2" align="center">
                  {t('j8.birthday.sub')}
                </Txt>
              </Animated.View>
            )}
            <Button
              kind="ink"
              size={52}
              label={t('j8.birthday.go')}
              onPress={close}
              testID="j8-birthday-go"
              style={styles.go}
            />
          </Animated.View>
        </ScrollView>
      </View>
    </StoryGround>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  content: { flexGrow: 1, justifyContent: 'center', paddingHorizontal: 30 },
  column: { alignItems: 'center', gap: 14 },
  go: { marginTop: 8 },
});
