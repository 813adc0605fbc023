import { ScrollView, StyleSheet, View } from 'react-native';
import Animated from 'react-native-reanimated';

import { useI18n } from '@/i18n/use-i18n';
import { useNoticeDestination } from '@/notifications/use-notice-destination';
import { useScreenshotGuard } from '@/safety/screenshot-guard';
import { shotGuardOf } from '@/safety/shot-rules';
import { FirstLoadGate } from '@/shell/FirstLoadGate';
import { Button } from '@/ui/controls/Button';
import { ArcLoader } from '@/ui/controls/loaders';
import { Footer } from '@/ui/Footer';
import { stepIn, useRm } from '@/ui/motion';
import { useBottomGap } from '@/ui/Screen';
import { Stage } from '@/ui/Stage';
import { Txt } from '@/ui/Txt';

import { GameDialog, toDiscover } from '../chrome';
import { TotCard } from './TotCard';
import { TotProgress } from './TotProgress';
import { TotChosen, TotPeople } from './TotResult';
import { useTotGame } from './use-tot-game';

/** Five questions with two answers each; then those who answered alike. */
export function ThisOrThat() {
  const { t, isRTL } = useI18n();
  const rm = useRm();
  const bottomGap = useBottomGap();
  const { loaded, answers, step, pair, picked, moved, saving, retry, done, matches, choose } = useTotGame();
  const people = done ? matches.data?.people : undefined;
  useNoticeDestination('/games/this-or-that', people || pair ? 'ready' : 'loading');
  const notice = useScreenshotGuard(shotGuardOf(people ?? []).protect);

  return (
    // A choice stands long enough to take the second tap itself; only with reduced motion it leaves earlier.
    <Stage shows={people ? 'people' : rm ? pair?.key : 'questions'} part={!people}>
      <GameDialog label={t('j8.tot.label')} testID="j8-tot">
        <ScrollView
          showsVerticalScrollIndicator={false}
          style={styles.scroll}
          contentContainerStyle={styles.content}
        >
          {!people && (
            <Txt size={13.5} lh={21} color="fg3" align="center">
              {t('j8.tot.sub')}
            </Txt>
          )}
          {loaded && <TotProgress step={Math.max(0, step)} done={!pair} />}
          {pair && (
            <Animated.View
              key={pair.key}
              entering={moved ? stepIn(rm, isRTL) : undefined}
              style={styles.question}
            >
              <Txt
                size={22}
                lh={34}
                weight={600}
                align="center"
                accessibilityRole="header"
                testID="j8-tot-question"
              >
                {t(`j8.tot.q.${pair.key}`)}
              </Txt>
              <View accessibilityRole="radiogroup" style={styles.cards}>
                {pair.options.map((option) => (
                  <TotCard
                    key={option}
                    choice={option}
                    selected={picked === option}
                    disabled={!!picked || saving}
                    onPress={() => choose(option)}
                  />
                ))}
              </View>
            </Animated.View>
          )}
          {!pair && <TotChosen answers={answers} />}
          {saving && <ArcLoader label={t('common.loading')} style={styles.loader} />}
          {done && (
            <FirstLoadGate query={matches} testID="j8-tot-error">
              {() => <TotPeople people={people ?? []} />}
            </FirstLoadGate>
          )}
        </ScrollView>
        <Footer style={{ paddingTop: 8, paddingBottom: bottomGap }}>
          {retry && (
            <Button kind="ink" size={48} label={t('common.retry')} onPress={retry} testID="j8-tot-retry" />
          )}
          {people && (
            <Button
              kind="outline"
              size={48}
              label={t('j8.glance.back')}
              onPress={toDiscover}
              testID="j8-tot-back"
            />
          )}
        </Footer>
      </GameDialog>
      {notice}
    </Stage>
  );
}

const styles = StyleSheet.create({
  scroll: { flex: 1, marginHorizontal: -18 },
  content: { paddingHorizontal: 18, paddingTop: 18, paddingBottom: 8, gap: 18 },
  question: { gap: 24, marginTop: 18 },
  cards: { flexDirection: 'row', justifyContent: 'center', gap: 12 },
  loader: { alignSelf: 'center' },
});
