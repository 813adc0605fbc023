import { Pressable, StyleSheet, View } from 'react-native';
import { Gesture, GestureDetector } from 'react-native-gesture-handler';
import Animated, { interpolate, useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';

import type { PromptKey } from '@/core/wire/profile-options';
import { firstStrong } from '@/i18n/bidi';
import { listed } from '@/i18n/listed';
import { useI18n } from '@/i18n/use-i18n';
import { Card } from '@/ui/Card';
import { feedback } from '@/ui/feedback';
import { Dg } from '@/ui/glyphs/glyphs';
import { D, E, useRm } from '@/ui/motion';
import { ignoreClick } from '@/ui/overlay/drag-click';
import { typeRules, useTheme } from '@/ui/theme';
import { Txt } from '@/ui/Txt';
import { useTiming } from '@/ui/use-timing';

const SWIPE = { begins: 12, counts: 48, leavesTo: 24 };
const DEPTHS = [0, 1, 2];

interface PromptDeckProps {
  keys: readonly PromptKey[];
  front: number;
  answers: Partial<Record<string, string>>;
  onNext: () => void;
  onOpen: (key: PromptKey) => void;
}

/** A stack of cards; a swipe to either side brings up the next. */
export function PromptDeck({ keys, front, answers, onNext, onOpen }: PromptDeckProps) {
  const { c } = useTheme();
  return (
    <>
      <View style={styles.deck}>
        {keys.map((key, index) => (
          <DeckCard
            key={key}
            prompt={key}
            answer={answers[key]}
            depth={(index - front + keys.length) % keys.length}
            onNext={onNext}
            onOpen={() => onOpen(key)}
          />
        ))}
      </View>
      <View aria-hidden style={styles.dots}>
        {keys.map((key, index) => (
          <View
            key={key}
            style={[
              styles.dot,
              index === front ? { width: 18, backgroundColor: c.fg } : { backgroundColor: c.edge },
            ]}
          />
        ))}
      </View>
    </>
  );
}

interface DeckCardProps {
  prompt: PromptKey;
  answer?: string;
  depth: number;
  onNext: () => void;
  onOpen: () => void;
}

function DeckCard({ prompt, answer, depth, onNext, onOpen }: DeckCardProps) {
  const { c } = useTheme();
  const { t, lang } = useI18n();
  const rm = useRm();
  const question = t(`j3.prompts.${prompt}`);
  const inFront = depth === 0;
  const level = useTiming(depth, { duration: rm ? 0 : D.base, easing: E.turn });
  const x = useSharedValue(0);

  const swipe = Gesture.Pan()
    .enabled(inFront)
    .activeOffsetX([-SWIPE.begins, SWIPE.begins])
    .onUpdate(({ translationX }) => x.set(translationX))
    .onEnd(({ translationX }, released) => {
      ignoreClick();
      if (!released || Math.abs(translationX) <= SWIPE.counts) {
        x.set(withTiming(0, { duration: D.base, easing: E.turn }));
        return;
      }
      x.set(
        withTiming(
          Math.sign(translationX) * SWIPE.leavesTo,
          { duration: D.retract, easing: E.leave },
          (finished) => {
            if (!finished) return;
            x.set(0);
            scheduleOnRN(onNext);
          },
        ),
      );
    });

  const place = useAnimatedStyle(() => ({
    opacity: interpolate(level.get(), DEPTHS, [1, 0.7, 0.45]) * (1 - Math.min(Math.abs(x.get()) / 120, 0.5)),
    transform: [{ translateX: x.get() }, { translateY: 14 * level.get() }, { scale: 1 - 0.04 * level.get() }],
  }));

  return (
    <GestureDetector gesture={swipe} touchAction="pan-y">
      <Animated.View
        aria-hidden={!inFront}
        style={[
          styles.place,
          { zIndex: DEPTHS.length - depth, pointerEvents: inFront ? 'auto' : 'none' },
          place,
        ]}
      >
        <Pressable
          disabled={!inFront}
          accessibilityRole="button"
          accessibilityLabel={listed(lang, question, answer)}
          accessibilityHint={t('j3.prompts.tap')}
          accessibilityActions={[{ name: 'next', label: t('j3.prompts.nextCard') }]}
          onAccessibilityAction={onNext}
          onPress={() => {
            feedback('select');
            onOpen();
          }}
          testID={inFront ? `prompt-${prompt}` : undefined}
        >
          <Card
            padding={20}
            gap={8}
            radius={22}
            style={[styles.card, { borderColor: inFront ? c.edge : c.control }]}
          >
            <Txt size={20} lh={32} weight={700} maxFontSizeMultiplier={typeRules.tightScale}>
              {question}
            </Txt>
            {answer && (
              <Txt
                v="body"
                color="fg2"
                writing={firstStrong(answer) ?? undefined}
                numberOfLines={3}
                maxFontSizeMultiplier={typeRules.tightScale}
              >
                {answer}
              </Txt>
            )}
            {inFront && (
              <View style={styles.foot}>
                <Dg name="edit" size={16} color="fg3" />
                <Txt v="preview" color="fg3">
                  {t(answer ? 'j3.prompts.edit' : 'j3.prompts.tap')}
                </Txt>
              </View>
            )}
          </Card>
        </Pressable>
      </Animated.View>
    </GestureDetector>
  );
}

const styles = StyleSheet.create({
  deck: { height: 250 },
  place: { position: 'absolute', top: 0, start: 0, end: 0, transformOrigin: 'top' },
  card: { height: 220 },
  foot: { flexDirection: 'row', alignItems: 'center', gap: 6, marginTop: 'auto' },
  dots: { flexDirection: 'row', justifyContent: 'center', gap: 6 },
  dot: { width: 7, height: 7, borderRadius: 3.5 },
});
