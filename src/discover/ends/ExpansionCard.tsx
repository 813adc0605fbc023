import { StyleSheet, View } from 'react-native';
import Animated from 'react-native-reanimated';
import Svg, { Circle, G, Path } from 'react-native-svg';

import { useI18n } from '@/i18n/use-i18n';
import { Button } from '@/ui/controls/Button';
import { TextLink } from '@/ui/links';
import { MARK_DOT, MARK_PATH } from '@/ui/mark';
import { D, rise, useRm } from '@/ui/motion';
import { useTheme } from '@/ui/theme';
import { Txt } from '@/ui/Txt';

const SCALE = 90 / 86;
const CENTRE = 30 * SCALE;
const CANVAS = { width: 136, height: 136, viewBox: '8 8 136 136' };
const RIPPLES = [
  { radius: 72, width: 10, opacity: 0.45, delay: 300 },
  { radius: 108.5, width: 8, opacity: 0.22, delay: 500 },
];

interface ExpansionCardProps {
  busy: boolean;
  onContinue: () => void;
  onOnlyNear: () => void;
}

/** The offer to look farther. */
export function ExpansionCard({ busy, onContinue, onOnlyNear }: ExpansionCardProps) {
  const { t } = useI18n();
  return (
    <View testID="expansion-card" style={styles.card}>
      <WideningMark />
      <Txt v="stateTitle" lh={32} align="center" accessibilityRole="header">
        {t('j4.expand.title')}
      </Txt>
      <Txt size={14} lh={27} color="fg2" align="center">
        {t('j4.expand.body')}
      </Txt>
      <View style={styles.ways}>
        <Button
          kind="ink"
          size={48}
          label={t('j4.expand.continue')}
          loading={busy}
          onPress={onContinue}
          testID="expand-continue"
        />
        <TextLink
          label={t('j4.expand.onlyNear')}
          disabled={busy}
          onPress={onOnlyNear}
          testID="expand-only-near"
        />
      </View>
    </View>
  );
}

function WideningMark() {
  const { c } = useTheme();
  const rm = useRm();
  return (
    <View aria-hidden style={styles.drawing}>
      <Svg {...CANVAS}>
        <G transform={`scale(${SCALE})`}>
          <Path d={MARK_PATH} fill={c.fg} />
          <Circle {...MARK_DOT} fill={c.accent} />
        </G>
      </Svg>
      {RIPPLES.map(({ radius, width, opacity, delay }) => (
        <Animated.View
          key={radius}
          entering={rm ? undefined : rise(false, { dy: 0, duration: D.slow, delay })}
          style={StyleSheet.absoluteFill}
        >
          <Svg {...CANVAS}>
            <Path
              d={`M${CENTRE + radius} ${CENTRE} A${radius} ${radius} 0 0 1 ${CENTRE} ${CENTRE + radius}`}
              stroke={c.fg}
              strokeWidth={width}
              strokeOpacity={opacity}
              strokeLinecap="round"
              fill="none"
            />
          </Svg>
        </Animated.View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  card: { gap: 8, paddingHorizontal: 32 },
  drawing: { alignSelf: 'center', marginBottom: 16 },
  ways: { gap: 4, marginTop: 16 },
});
