import { useLayoutEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';

import { usePrefs, type Appearance as Look } from '@/core/prefs';
import { useI18n } from '@/i18n/use-i18n';
import { feedback } from '@/ui/feedback';
import { FocusTarget } from '@/ui/FocusTarget';
import { LeftToRight } from '@/ui/LeftToRight';
import { flatLook } from '@/ui/looks';
import { D, E, RM_FADE, useRm } from '@/ui/motion';
import { PageScreen } from '@/ui/page-scaffolds';
import { PressableScale } from '@/ui/PressableScale';
import { color, typeRules, useTheme, type Scheme } from '@/ui/theme';
import { Txt } from '@/ui/Txt';

import { Note } from './Note';

const LOOKS: readonly Look[] = ['system', 'light', 'dark'];
const RADIUS = 18;

/** Fades in anew with each scheme. By no key: mounted again, a card would flash again and lose the screen reader. */
function useRedraw() {
  const { scheme } = useTheme();
  const rm = useRm();
  const opacity = useSharedValue(0);
  useLayoutEffect(() => {
    opacity.set(0);
    opacity.set(withTiming(1, { duration: rm ? RM_FADE : D.base, easing: E.cssEaseOut }));
  }, [scheme, rm, opacity]);
  return useAnimatedStyle(() => ({ opacity: opacity.get() }));
}

export function Appearance() {
  const { t } = useI18n();
  const chosen = usePrefs((prefs) => prefs.appearance);
  const setAppearance = usePrefs((prefs) => prefs.setAppearance);
  const redraw = useRedraw();

  function choose(look: Look) {
    if (look === chosen) return;
    feedback('select');
    setAppearance(look);
  }

  return (
    <PageScreen title={t('j7.look.title')} coralDot testID="appearance">
      <Animated.View style={[styles.block, redraw]}>
        <View role="radiogroup" accessibilityLabel={t('j7.look.title')} style={styles.cards}>
          {LOOKS.map((look) => (
            <FocusTarget key={look} id={look} radius={RADIUS} style={styles.share}>
              <LookCard look={look} selected={look === chosen} onPress={() => choose(look)} />
            </FocusTarget>
          ))}
        </View>
        <Note>{t('j7.look.note')}</Note>
      </Animated.View>
    </PageScreen>
  );
}

function LookCard({ look, selected, onPress }: { look: Look; selected: boolean; onPress: () => void }) {
  const { t } = useI18n();
  const theme = useTheme();
  const label = t(`j7.look.${look}`);
  const schemes: Scheme[] = look === 'system' ? ['light', 'dark'] : [look];
  return (
    <PressableScale
      accessibilityRole="radio"
      accessibilityLabel={label}
      accessibilityState={{ checked: selected }}
      onPress={onPress}
      testID={`appearance-${look}`}
      style={[
        styles.card,
        selected ? flatLook(theme, 'fill', 'selectedEdge') : flatLook(theme, 'raised', 'edge'),
      ]}
    >
      <LeftToRight style={[styles.swatch, { borderColor: theme.c.edge }]}>
        {schemes.map((scheme) => (
          <View key={scheme} style={[styles.share, { backgroundColor: color[scheme].canvas }]} />
        ))}
      </LeftToRight>
      <Txt size={14} weight={selected ? 700 : 500} align="center" maxFontSizeMultiplier={typeRules.cellScale}>
        {label}
      </Txt>
    </PressableScale>
  );
}

const styles = StyleSheet.create({
  block: { gap: 12 },
  cards: { flexDirection: 'row', gap: 8 },
  share: { flex: 1 },
  card: { flexGrow: 1, gap: 8, padding: 8, borderRadius: RADIUS },
  swatch: { flexDirection: 'row', aspectRatio: 0.75, borderWidth: 1, borderRadius: 12, overflow: 'hidden' },
});
