import { router, useLocalSearchParams } from 'expo-router';
import { useDeferredValue, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import {
  positionOf,
  SETUP_STEPS,
  skippedPositions,
  startPosition,
  type SetupStep,
} from '@/core/profile/setup-steps';
import type { MyProfile } from '@/core/wire/profile';
import { useI18n } from '@/i18n/use-i18n';
import { useOwnBack } from '@/shell/use-hardware-back';
import { feedback } from '@/ui/feedback';
import { stepIn, stepOut, useRm } from '@/ui/motion';
import { Stage } from '@/ui/Stage';
import { useTheme } from '@/ui/theme';
import { useOnceInFront } from '@/ui/use-once-in-front';

import { StepNavProvider, type StepNav } from './step-nav';
import { StepHeader } from './StepHeader';
import { StepVisit } from './StepVisit';

/** The header stands flush with the step below it. */
const HEADER_INSET: Partial<Record<SetupStep, number>> = {
  photos: 22,
  prompts: 22,
  voice_intro: 22,
  pets: 20,
};

export function Wizard({ me }: { me: MyProfile }) {
  const { c } = useTheme();
  const { isRTL } = useI18n();
  const rm = useRm();
  const insets = useSafeAreaInsets();
  const { index, backwards, moveTo } = usePosition(me);
  const [finished, setFinished] = useState(false);

  // A leaving step plays the exit it was last drawn with, so it learns the direction first.
  const shown = useDeferredValue(index);
  const step = SETUP_STEPS[shown];

  const stepBack = () => moveTo(index - 1);
  useOwnBack(stepBack, index > 0);
  useOnceInFront(finished, () => router.dismissTo('/discover'));

  function advance() {
    if (shown !== index) return;
    feedback('select');
    if (index === SETUP_STEPS.length - 1) return setFinished(true);
    moveTo(index + 1);
  }

  const leave = router.canGoBack() ? () => router.back() : undefined;
  const nav: StepNav = {
    mode: 'setup',
    index,
    total: SETUP_STEPS.length,
    skipped: skippedPositions(me.onboarding),
    back: index > 0 ? stepBack : leave,
  };

  return (
    <View testID="profile-setup" style={[styles.fill, { backgroundColor: c.canvas }]}>
      <StepNavProvider value={nav}>
        {step !== 'about' && (
          <View style={{ paddingTop: insets.top, paddingHorizontal: HEADER_INSET[step] ?? 18 }}>
            <StepHeader />
          </View>
        )}
        <Stage shows={step}>
          <Animated.View
            key={step}
            entering={stepIn(rm, isRTL, backwards)}
            exiting={stepOut(rm, isRTL, backwards)}
            // While the next step is still being drawn, nothing is answered here a second time.
            pointerEvents={shown === index ? 'auto' : 'none'}
            style={styles.fill}
          >
            <StepVisit step={step} me={me} onDone={advance} />
          </Animated.View>
        </Stage>
      </StepNavProvider>
    </View>
  );
}

/** The current step, which also follows a `step` parameter that changes. */
function usePosition(me: MyProfile) {
  const { step: asked } = useLocalSearchParams<{ step?: string }>();
  const [place, setPlace] = useState(() => ({
    index: startPosition(asked, me.onboarding),
    backwards: false,
  }));
  const moveTo = (index: number) => setPlace({ index, backwards: index < place.index });

  const named = positionOf(asked);
  const [lastNamed, setLastNamed] = useState(named);
  if (named !== lastNamed) {
    setLastNamed(named);
    if (named >= 0) moveTo(named);
  }
  return { ...place, moveTo };
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
