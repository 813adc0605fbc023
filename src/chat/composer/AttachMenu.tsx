import { Pressable, StyleSheet, View } from 'react-native';
import Animated from 'react-native-reanimated';

import { listed } from '@/i18n/listed';
import { useI18n } from '@/i18n/use-i18n';
import { useHardwareBack } from '@/shell/use-hardware-back';
import { Dg, DgKnock } from '@/ui/glyphs/glyphs';
import { layoutAnimation } from '@/ui/layout-animation';
import { flatLook } from '@/ui/looks';
import { D, E, fadeIn, fadeOut, popIn, rise, RM_FADE, useRm } from '@/ui/motion';
import { PressableScale } from '@/ui/PressableScale';
import { typeRules, useTheme } from '@/ui/theme';
import { Txt } from '@/ui/Txt';

export type AttachChoice = 'camera' | 'gallery' | 'game';

interface AttachMenuProps {
  /** The height that stays free under it. */
  bottom: number;
  game: boolean;
  onPick: (choice: AttachChoice) => void;
  onClose: () => void;
}

const shrinkAway = () =>
  layoutAnimation(
    { opacity: 1, transform: [{ scale: 1 }] },
    { opacity: 0, transform: [{ scale: 0.92 }] },
    { easing: E.leave, duration: D.exitShort },
  );

/** Grows out of the composer's plus. It stands while it is mounted. */
export function AttachMenu({ bottom, game, onPick, onClose }: AttachMenuProps) {
  const theme = useTheme();
  const { t, isRTL } = useI18n();
  const rm = useRm();
  const choices: AttachChoice[] = game ? ['camera', 'gallery', 'game'] : ['camera', 'gallery'];
  useHardwareBack(onClose);

  return (
    <>
      <Animated.View
        aria-hidden
        entering={fadeIn(rm, { duration: RM_FADE })}
        exiting={fadeOut(rm, RM_FADE)}
        style={[styles.backdrop, { bottom }]}
      >
        <Pressable accessible={false} tabIndex={-1} onPress={onClose} style={StyleSheet.absoluteFill} />
      </Animated.View>
      <Animated.View
        testID="j5-attach-menu"
        role="menu"
        accessibilityLabel={t('j5.attach.menu')}
        entering={popIn(rm, { from: 0.92, duration: 280 })}
        exiting={rm ? fadeOut(rm) : shrinkAway()}
        style={[
          styles.panel,
          flatLook(theme, 'raised', 'edge'),
          { bottom: bottom + 8, transformOrigin: isRTL ? 'right bottom' : 'left bottom' },
        ]}
      >
        {choices.map((choice, i) => (
          <Animated.View key={choice} entering={rise(rm, { delay: 60 + 40 * i })}>
            <Entry choice={choice} onPress={() => onPick(choice)} />
          </Animated.View>
        ))}
      </Animated.View>
    </>
  );
}

function Entry({ choice, onPress }: { choice: AttachChoice; onPress: () => void }) {
  const { c } = useTheme();
  const { t, lang } = useI18n();
  const title = t(`j5.attach.${choice}`);
  const sub = t(`j5.attach.${choice}Sub`);
  const [ground, glyph] = choice === 'game' ? [c.inkButton, c.onInkButton] : [c.fill, c.fg];
  return (
    <PressableScale
      testID={`j5-attach-${choice}`}
      accessibilityRole="menuitem"
      accessibilityLabel={listed(lang, title, sub)}
      onPress={onPress}
      style={styles.entry}
    >
      <View style={[styles.tile, { backgroundColor: ground }]}>
        <DgKnock color={ground}>
          <Dg name={choice} color={glyph} />
        </DgKnock>
      </View>
      <View style={styles.words}>
        <Txt size={16} weight={700}>
          {title}
        </Txt>
        <Txt v="caption" size={12.5} color="fg2" maxFontSizeMultiplier={typeRules.tightScale}>
          {sub}
        </Txt>
      </View>
    </PressableScale>
  );
}

const styles = StyleSheet.create({
  backdrop: { position: 'absolute', top: 0, start: 0, end: 0, backgroundColor: 'rgba(16,10,28,0.32)' },
  panel: {
    position: 'absolute',
    start: 10,
    end: 10,
    paddingVertical: 4,
    borderRadius: 24,
    boxShadow: '0px 18px 44px rgba(16,10,28,0.32)',
  },
  entry: { minHeight: 76, flexDirection: 'row', alignItems: 'center', gap: 14, paddingHorizontal: 16 },
  tile: { width: 48, height: 48, borderRadius: 16, alignItems: 'center', justifyContent: 'center' },
  words: { flex: 1 },
});
