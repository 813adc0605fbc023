import { StyleSheet, type StyleProp, type ViewStyle } from 'react-native';
import Animated from 'react-native-reanimated';

import { useI18n } from '@/i18n/use-i18n';

import { PressableScale } from '../PressableScale';
import { typeRules, useTheme } from '../theme';
import { Txt } from '../Txt';

import { useFadeRise } from './use-fade-rise';

interface HintProps {
  text: string;
  onDismiss: () => void;
  style?: StyleProp<ViewStyle>;
}

/** Explains something on the screen once. */
export function Hint({ text, onDismiss, style }: HintProps) {
  const { c } = useTheme();
  const { t, lang } = useI18n();
  const enter = useFadeRise();
  return (
    <Animated.View
      accessibilityRole="text"
      style={[styles.card, { backgroundColor: c.inverse }, style, enter]}
    >
      <Txt
        size={14.5}
        lh={lang === 'fa' ? 26 : 23}
        color="onInverse"
        maxFontSizeMultiplier={typeRules.cellScale}
      >
        {text}
      </Txt>
      <PressableScale
        accessibilityLabel={t('j9.hint.gotIt')}
        onPress={onDismiss}
        hitSlop={10}
        style={styles.gotIt}
      >
        <Txt size={14} lh={22} weight={700} color="onInverse">
          {t('j9.hint.gotIt')}
        </Txt>
      </PressableScale>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  card: {
    gap: 8,
    paddingVertical: 14,
    paddingHorizontal: 16,
    borderRadius: 18,
    boxShadow: '0px 14px 30px rgba(16,10,28,0.35)',
  },
  gotIt: { alignSelf: 'flex-end', paddingVertical: 4, paddingHorizontal: 2 },
});
