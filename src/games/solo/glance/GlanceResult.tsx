import { HandWavingIcon } from 'phosphor-react-native/src/icons/HandWaving';
import { PencilSimpleIcon } from 'phosphor-react-native/src/icons/PencilSimple';
import { useEffect, useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import Animated from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { cardBoth, faceBoth } from '@/cards/play/face-lines';
import { useMemberQuery } from '@/core/member-query';
import { useI18n } from '@/i18n/use-i18n';
import { useVerifyGate } from '@/identity/use-verify-gate';
import { KeyboardFollower } from '@/platform/view/keyboard';
import { WeightSettle } from '@/ui/accents/WeightSettle';
import { Mark } from '@/ui/brand';
import { Button } from '@/ui/controls/Button';
import { feedback } from '@/ui/feedback';
import { TextLink } from '@/ui/links';
import { D, fadeIn, useRm } from '@/ui/motion';
import { StoryGround } from '@/ui/page-scaffolds';
import { useBottomGap } from '@/ui/Screen';
import { Stage } from '@/ui/Stage';
import { typeRules } from '@/ui/theme';
import { Txt } from '@/ui/Txt';
import { useKeyboardHeight } from '@/ui/use-keyboard-height';

import { FirstLine } from './FirstLine';
import { peekQuery } from './peek-query';
import type { Win } from './use-glance-game';
import { WinScene } from './WinScene';

const CUE_MS = 900;
const BELOW = 28;

interface GlanceResultProps extends Win {
  onBack: () => void;
  onKeepPlaying: () => void;
}

/** The guess was right: the two have a conversation now, and the member may open it. */
export function GlanceResult({ person, roundId, others, onBack, onKeepPlaying }: GlanceResultProps) {
  const { t, lang } = useI18n();
  const rm = useRm();
  const { top } = useSafeAreaInsets();
  const below = Math.max(BELOW, useBottomGap());
  const { height } = useWindowDimensions();
  const keyboard = useKeyboardHeight();
  const { guard, sheet } = useVerifyGate();
  const [wordsHeight, setWordsHeight] = useState(0);
  const [step, setStep] = useState<'result' | 'offer' | 'write' | 'sent'>('result');
  const { data: card, isPending } = useMemberQuery(peekQuery(person.id));

  useEffect(() => {
    const timer = setTimeout(() => feedback('mutual'), rm ? 0 : CUE_MS);
    return () => clearTimeout(timer);
  }, [rm]);

  const name = person.firstName;
  const both = card ? cardBoth(lang, card.both) : isPending ? null : faceBoth(lang, person);
  const first = step === 'result';
  return (
    <StoryGround testID="j8-glance-win">
      {wordsHeight > 0 && (
        <WinScene
          name={name}
          photo={person.photoUrl ?? card?.photos[0]?.url}
          others={first ? others : []}
          wordsFrom={height - wordsHeight - (keyboard ? keyboard + 8 : below)}
        />
      )}
      <Mark size={20} coralDot={false} label={null} style={[styles.mark, { top: Math.max(8, top) }]} />

      <KeyboardFollower offset={{ closed: 0, open: below - 8 }} style={[styles.bottom, { bottom: below }]}>
        <View style={styles.words} onLayout={({ nativeEvent }) => setWordsHeight(nativeEvent.layout.height)}>
          <View style={[styles.words, keyboard > 0 && styles.hidden]}>
            <WeightSettle
              size={23}
              lh={34}
              align="center"
              accessibilityRole="header"
              maxFontSizeMultiplier={typeRules.tightScale}
              delay={1_000}
            >
              {t('j8.glance.win', { name })}
            </WeightSettle>
            {both && (
              <Animated.View entering={fadeIn(rm, { duration: D.exitShort, delay: 1_200 })}>
                <Txt size={13.5} lh={22} color="fg2" align="center">
                  {both}
                </Txt>
              </Animated.View>
            )}
          </View>
          <Stage shows={step}>
            {first && (
              <Button
                kind="ink"
                icon={HandWavingIcon}
                label={t('j8.glance.sayHello')}
                onPress={() => setStep('offer')}
                testID="j8-glance-hello"
              />
            )}
            {step === 'offer' && (
              <Button
                kind="ink"
                icon={PencilSimpleIcon}
                label={t('j8.glance.firstLine')}
                onPress={() => guard('message', () => setStep('write'))}
                testID="j8-glance-first-line"
              />
            )}
            {(step === 'write' || step === 'sent') && (
              <FirstLine roundId={roundId} name={name} onSent={() => setStep('sent')} />
            )}
            {first ? (
              <TextLink label={t('j8.glance.keepPlaying')} onPress={onKeepPlaying} testID="j8-glance-keep" />
            ) : (
              <TextLink label={t('j8.glance.back')} onPress={onBack} testID="j8-glance-back" />
            )}
          </Stage>
        </View>
      </KeyboardFollower>
      {sheet}
    </StoryGround>
  );
}

const styles = StyleSheet.create({
  mark: { position: 'absolute', start: 20 },
  bottom: { position: 'absolute', left: 22, right: 22 },
  words: { gap: 10 },
  hidden: { display: 'none' },
});
