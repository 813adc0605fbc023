import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import Svg, { Circle, Path } from 'react-native-svg';

import { useI18n } from '@/i18n/use-i18n';

import { labelled } from './labelled';
import { MARK_DOT, MARK_PATH, MARK_VIEWBOX } from './mark';
import { useTheme } from './theme';
import { Txt } from './Txt';

export { MARK_ARC, MARK_ARC_LENGTH } from './mark';

interface MarkProps {
  size: number;
  coralDot?: boolean;
  tint?: string;
  /** null = decorative; absent = the name of the app. */
  label?: string | null;
  style?: StyleProp<ViewStyle>;
}

export function Mark({ size, coralDot = true, tint, label, style }: MarkProps) {
  const { c } = useTheme();
  const { t } = useI18n();
  const ink = tint ?? c.fg;
  return (
    <View
      {...labelled('image', label === undefined ? t('common.brand') : label)}
      style={[{ width: size, height: size }, style]}
    >
      <Svg width={size} height={size} viewBox={MARK_VIEWBOX}>
        <Path d={MARK_PATH} fill={ink} />
        <Circle {...MARK_DOT} fill={coralDot ? c.accent : ink} />
      </Svg>
    </View>
  );
}

const LATIN = 'QUOREL';
const PERSIAN = 'کوئرل';

const words = {
  tracked: { weight: 700, tracking: 0.14 },
  light: { weight: 600, tracking: 0.06 },
  plain: { weight: 700, tracking: 0 },
} as const;

interface LockupProps {
  coralDot?: boolean;
  /** Of the mark. */
  size?: number;
  word?: keyof typeof words;
}

/** The mark and both word marks, at the top of the tab roots: a drawing, whatever the member's text size. */
export function Lockup({ coralDot = false, size = 24, word = 'tracked' }: LockupProps) {
  const { c } = useTheme();
  const { weight, tracking } = words[word];
  return (
    <View
      accessible
      accessibilityRole="image"
      accessibilityLabel={`${LATIN} ${PERSIAN}`}
      style={styles.lockup}
    >
      <Mark size={size} coralDot={coralDot} label={null} />
      <Txt
        v="lockupEn"
        weight={weight}
        maxFontSizeMultiplier={1}
        style={{ letterSpacing: tracking * 12, writingDirection: 'ltr' }}
      >
        {LATIN}
      </Txt>
      <View style={[styles.divider, { backgroundColor: c.selectedEdgeSoft }]} />
      <Txt v="lockupFa" maxFontSizeMultiplier={1}>
        {PERSIAN}
      </Txt>
    </View>
  );
}

/** The word mark alone, for stop screens and empty states. */
export function EmptyWordmark() {
  const { lang } = useI18n();
  return (
    <Txt v="emptyWordmark" align="center" aria-hidden style={lang === 'fa' ? undefined : styles.latin}>
      {lang === 'fa' ? PERSIAN : LATIN}
    </Txt>
  );
}

const styles = StyleSheet.create({
  lockup: { flexDirection: 'row', alignItems: 'center', gap: 8, height: 28 },
  divider: { width: 1, height: 14 },
  latin: { letterSpacing: 1.2 },
});
