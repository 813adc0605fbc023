import { router, useLocalSearchParams } from 'expo-router';
import { useState } from 'react';
import { View } from 'react-native';
import Animated, { css, useAnimatedStyle } from 'react-native-reanimated';

import { useI18n } from '@/i18n/use-i18n';
import { useOwnBack } from '@/shell/use-hardware-back';
import { Button } from '@/ui/controls/Button';
import { CSS } from '@/ui/css-curves';
import { feedback } from '@/ui/feedback';
import { D, E, stepIn, useRm } from '@/ui/motion';
import { PressableScale } from '@/ui/PressableScale';
import { useStage } from '@/ui/Stage';
import { useTheme } from '@/ui/theme';
import { Txt } from '@/ui/Txt';
import { useTiming } from '@/ui/use-timing';

import { Column } from '../Column';
import { Disc } from '../Disc';
import { Lead } from '../Lead';
import { afterTips } from '../routing';
import { useWayOut } from '../use-way-out';
import { SkippedToast } from './SkippedToast';
import { TipGlyph } from './TipGlyph';

const PAGES = [
  { n: 1, glyph: 'place' },
  { n: 2, glyph: 'money' },
  { n: 3, glyph: 'stay' },
] as const;

const DISC = 120;

/** Three tips, once after the verification and whenever the member opens them from the safety centre. */
export function SafetyTips() {
  const { t, isRTL } = useI18n();
  const rm = useRm();
  const { then } = useLocalSearchParams<{ then?: string }>();
  const leave = useWayOut();
  const [{ index, back }, setPage] = useState({ index: 0, back: false });
  const [skipped, setSkipped] = useState(false);
  const { n, glyph } = PAGES[index];
  const last = n === PAGES.length;
  useStage(skipped ? 'skipped' : n);

  const finish = () => leave(() => afterTips(then));
  const view = () =>
    leave(async () => {
      await afterTips(then);
      // Without `then` the member came from there. In one go with the landing, the browser's history would keep the tips.
      if (then) setTimeout(() => router.push('/safety'));
    });

  function next() {
    feedback('select');
    if (last) finish();
    else setPage({ index: index + 1, back: false });
  }

  function skip() {
    feedback('select');
    setSkipped(true);
  }

  useOwnBack(() => {
    if (skipped) finish();
    else if (index) setPage({ index: index - 1, back: true });
    else skip();
  });

  if (skipped) {
    return (
      <Column testID="safety-tips">
        <View style={styles.top} />
        <FadingDisc />
        <SkippedToast onView={view} onDone={finish} />
      </Column>
    );
  }

  return (
    <Column
      scroll
      testID="safety-tips"
      footer={
        <Button
          kind="ink"
          label={t(last ? 'j2.tips.done' : 'j2.tips.next')}
          onPress={next}
          testID="tips-next"
        />
      }
    >
      <View style={styles.top}>
        <Dots index={index} />
        {!last && (
          <PressableScale
            accessibilityLabel={t('j2.tips.skip')}
            onPress={skip}
            testID="tips-skip"
            style={styles.skip}
          >
            <Txt size={14} weight={600} color="fg2">
              {t('j2.tips.skip')}
            </Txt>
          </PressableScale>
        )}
      </View>
      <Animated.View key={n} entering={stepIn(rm, isRTL, back)}>
        <Lead
          title={t(`j2.tips.${n}.title`)}
          body={t(`j2.tips.${n}.body`)}
          style={styles.page}
          picture={
            <Disc size={DISC}>
              <TipGlyph kind={glyph} />
            </Disc>
          }
        />
      </Animated.View>
    </Column>
  );
}

/** What stays of the page once the tips are skipped. */
function FadingDisc() {
  const rm = useRm();
  return (
    <Animated.View style={[styles.page, styles.fading, { animationDuration: rm ? D.retract : D.base }]}>
      <Disc size={DISC} edge={false} />
    </Animated.View>
  );
}

function Dots({ index }: { index: number }) {
  const { t } = useI18n();
  return (
    <View
      accessible
      accessibilityRole="progressbar"
      accessibilityLabel={t('j2.tips.page', { n: index + 1 })}
      style={styles.dots}
    >
      {PAGES.map(({ n }, i) => (
        <PageDot key={n} current={i === index} />
      ))}
    </View>
  );
}

function PageDot({ current }: { current: boolean }) {
  const { c } = useTheme();
  const rm = useRm();
  const width = useTiming(current ? 18 : 7, { duration: rm ? 0 : D.base, easing: E.move });
  const sized = useAnimatedStyle(() => ({ width: width.get() }));
  return <Animated.View style={[styles.dot, { backgroundColor: current ? c.fg : c.edge }, sized]} />;
}

const styles = css.create({
  top: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', minHeight: 44 },
  skip: { minWidth: 44, minHeight: 44, alignItems: 'flex-end', justifyContent: 'center' },
  page: { alignItems: 'center', gap: 18, marginTop: 70 },
  fading: {
    opacity: 0.3,
    animationName: { from: { opacity: 1 }, to: { opacity: 0.3 } },
    animationTimingFunction: CSS.move,
  },
  dots: { flexDirection: 'row', gap: 6 },
  dot: { height: 7, borderRadius: 4 },
});
