import { useEffect } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import Animated from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { WeightSettle } from '@/ui/accents/WeightSettle';
import { Button } from '@/ui/controls/Button';
import { feedback } from '@/ui/feedback';
import { fadeIn, useRm } from '@/ui/motion';
import { Portal } from '@/ui/overlay/portal';
import { StoryGround } from '@/ui/page-scaffolds';
import { useBottomGap } from '@/ui/Screen';
import { Txt } from '@/ui/Txt';

import { Journey, type JourneyProps } from './Journey';

const CUE_AFTER_MS = 1_010;

interface StationMomentProps {
  journey: JourneyProps;
  title: string;
  body: string;
  cta: string;
  onContinue: () => void;
}

/** A station was reached: over the whole screen, until the member goes on. */
export function StationMoment({ journey, title, body, cta, onContinue }: StationMomentProps) {
  const rm = useRm();
  const { top } = useSafeAreaInsets();
  const bottomGap = useBottomGap();
  useEffect(() => {
    const cue = setTimeout(() => feedback('success'), rm ? 0 : CUE_AFTER_MS);
    return () => clearTimeout(cue);
  }, [rm]);
  return (
    <Portal modal>
      <View accessibilityViewIsModal aria-modal style={StyleSheet.absoluteFill}>
        <StoryGround testID="station-moment">
          <ScrollView contentContainerStyle={[styles.content, { paddingTop: top }]}>
            <Journey {...journey} />
            <WeightSettle v="rootTitle" align="center" accessibilityRole="header" delay={700}>
              {title}
            </WeightSettle>
            <Animated.View entering={fadeIn(rm, { delay: 900 })}>
              <Txt color="fg2" align="center">
                {body}
              </Txt>
            </Animated.View>
          </ScrollView>
          <Button
            kind="ink"
            size={48}
            label={cta}
            onPress={onContinue}
            testID="station-continue"
            style={{ marginHorizontal: 22, marginBottom: bottomGap + 4 }}
          />
        </StoryGround>
      </View>
    </Portal>
  );
}

const styles = StyleSheet.create({
  content: { flexGrow: 1, justifyContent: 'center', gap: 16, paddingHorizontal: 26, paddingBottom: 16 },
});
