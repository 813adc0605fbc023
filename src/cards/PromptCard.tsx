import { useEffect, useRef, useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import Animated, {
  useAnimatedStyle,
  useSharedValue,
  withDelay,
  withSequence,
  withTiming,
} from 'react-native-reanimated';

import type { ElementReaction } from '@/core/wire/interest';
import { useI18n } from '@/i18n/use-i18n';
import { noteTrigger } from '@/ui/focus-return';
import { ReactionGlyph } from '@/ui/glyphs/small-glyphs';
import { labelled } from '@/ui/labelled';
import { D, E, fadeIn, popIn, RM_FADE, useRm } from '@/ui/motion';
import { Quoted } from '@/ui/Quoted';
import { useTheme } from '@/ui/theme';
import { Txt } from '@/ui/Txt';
import { usePressScale } from '@/ui/use-press-scale';

import { elementLook } from './element-look';
import { Sparkle, type OnSparkle } from './Sparkle';

const LONG_PRESS_MS = 400;
const FLASH_HOLD_MS = 200;

interface PromptCardProps {
  question: string;
  answer: string;
  onInterest?: OnSparkle;
  onLongPress?: () => void;
  /** Interest in this answer is on its way. */
  chosen?: boolean;
  pressedForFan?: boolean;
  /** Hangs on the card in place of its sparkle. */
  reaction?: ElementReaction;
  /** The edge flashes each time this turns true. */
  coralEdge?: boolean;
  testID?: string;
}

export function PromptCard({
  question,
  answer,
  onInterest,
  onLongPress,
  chosen,
  pressedForFan = false,
  reaction,
  coralEdge = false,
  testID,
}: PromptCardProps) {
  const theme = useTheme();
  const { t } = useI18n();
  const rm = useRm();
  const [pressed, scaleTo] = usePressScale();
  useEffect(() => scaleTo(pressedForFan && !rm ? 0.98 : 1), [pressedForFan, rm, scaleTo]);
  const [flashed, setFlashed] = useState(false);
  if (coralEdge && !flashed) setFlashed(true);
  const own = useRef<View>(null);
  function hold() {
    noteTrigger(own);
    onLongPress?.();
  }

  const look = [elementLook(theme, !!onInterest), styles.card, pressedForFan && { borderColor: theme.c.fg3 }];
  const text = (
    <>
      <Txt size={12.5} lh={20} color="fg3">
        {question}
      </Txt>
      <Quoted v="answer">{answer}</Quoted>
    </>
  );

  return (
    <Animated.View testID={testID} style={pressed}>
      {onLongPress ? (
        <Pressable
          ref={own}
          onLongPress={hold}
          delayLongPress={LONG_PRESS_MS}
          accessibilityActions={[{ name: 'longpress', label: t('j4.card.react') }]}
          onAccessibilityAction={hold}
          style={look}
        >
          {text}
        </Pressable>
      ) : (
        <View accessible style={look}>
          {text}
        </View>
      )}
      {flashed && <EdgeFlash on={coralEdge} />}
      {reaction && <ReactionBadge kind={reaction} />}
      {onInterest && !reaction && (
        <Sparkle
          on="card"
          label={t('j4.card.interestedAnswer')}
          chosen={chosen}
          onPress={onInterest}
          testID={testID}
        />
      )}
    </Animated.View>
  );
}

function EdgeFlash({ on }: { on: boolean }) {
  const { c } = useTheme();
  const rm = useRm();
  const opacity = useSharedValue(0);
  useEffect(() => {
    if (!on) return;
    const fall = withTiming(0, { duration: rm ? RM_FADE : D.base, easing: E.leave });
    opacity.set(
      withSequence(withTiming(1, { duration: rm ? RM_FADE : D.fast }), withDelay(FLASH_HOLD_MS, fall)),
    );
  }, [on, rm, opacity]);
  const flash = useAnimatedStyle(() => ({ opacity: opacity.get() }));
  return <Animated.View style={[styles.edge, { borderColor: c.accent }, flash]} />;
}

function ReactionBadge({ kind }: { kind: ElementReaction }) {
  const { c } = useTheme();
  const { t } = useI18n();
  const rm = useRm();
  return (
    <Animated.View
      {...labelled('image', t('j4.card.reacted', { reaction: t(`j4.reaction.${kind}`) }))}
      entering={rm ? fadeIn(rm) : popIn(rm, { from: 0.6, duration: D.fast })}
      style={[styles.badge, { backgroundColor: c.overlay, borderColor: c.edge }]}
    >
      <ReactionGlyph kind={kind} size={18} coralDot={kind === 'warm'} />
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  card: {
    minHeight: 82,
    paddingVertical: 14,
    paddingStart: 16,
    justifyContent: 'center',
    userSelect: 'none',
  },
  edge: { position: 'absolute', inset: -1, borderRadius: 18, borderWidth: 1.5, pointerEvents: 'none' },
  badge: {
    position: 'absolute',
    top: -12,
    end: 14,
    width: 30,
    height: 30,
    borderRadius: 15,
    borderWidth: 1,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
