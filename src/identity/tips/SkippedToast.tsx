import { useIsFocused } from 'expo-router';
import { useEffect, useEffectEvent } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';

import { useDev } from '@/core/dev-switches';
import { useI18n } from '@/i18n/use-i18n';
import { IS_DEV } from '@/platform/app-info';
import { SafetyMark } from '@/ui/glyphs/SafetyMark';
import { NewsView } from '@/ui/live';
import { DL, rise, useRm } from '@/ui/motion';
import { PressableScale, touchSlop } from '@/ui/PressableScale';
import { useBottomGap } from '@/ui/Screen';
import { floatingShadow, useTheme } from '@/ui/theme';
import { Txt } from '@/ui/Txt';

/** Says where the tips are kept, and lets the member go on after a moment or a tap anywhere. */
export function SkippedToast({ onView, onDone }: { onView: () => void; onDone: () => void }) {
  const { c } = useTheme();
  const { t } = useI18n();
  const rm = useRm();
  const focused = useIsFocused();
  const bottom = useBottomGap() + 4;
  const heldMs = useDev((dev) => (IS_DEV ? dev.toastHoldMs : null));
  const done = useEffectEvent(onDone);

  useEffect(() => {
    if (!focused) return;
    const timer = setTimeout(() => done(), heldMs ?? DL.toast.visible);
    return () => clearTimeout(timer);
  }, [focused, heldMs]);

  return (
    <View style={StyleSheet.absoluteFill}>
      <Pressable accessible={false} tabIndex={-1} onPress={onDone} style={StyleSheet.absoluteFill} />
      <NewsView
        accessibilityRole="alert"
        entering={rise(rm)}
        // A tap on its words counts as one beside it.
        pointerEvents="box-none"
        style={[styles.card, floatingShadow, { bottom, backgroundColor: c.raised, borderColor: c.edge }]}
      >
        <View style={styles.words}>
          <SafetyMark />
          <Txt size={14} lh={22} style={styles.text}>
            {t('j2.tips.skipped')}
          </Txt>
        </View>
        <PressableScale
          accessibilityLabel={t('j2.tips.view')}
          onPress={onView}
          hitSlop={touchSlop(38)}
          testID="tips-view"
          style={styles.view}
        >
          <Txt size={14} weight={700}>
            {t('j2.tips.view')}
          </Txt>
        </PressableScale>
      </NewsView>
    </View>
  );
}

const styles = StyleSheet.create({
  card: {
    position: 'absolute',
    start: 16,
    end: 16,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    paddingVertical: 8,
    paddingStart: 14,
    paddingEnd: 8,
    borderWidth: 1,
    borderRadius: 16,
  },
  words: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: 10, pointerEvents: 'none' },
  text: { flex: 1 },
  view: { minWidth: 44, minHeight: 38, paddingHorizontal: 8, alignItems: 'center', justifyContent: 'center' },
});
