import { StyleSheet, View } from 'react-native';

import { useI18n } from '@/i18n/use-i18n';
import { NewsView } from '@/ui/live';
import { rise, useRm } from '@/ui/motion';
import { onPhoto, useTheme } from '@/ui/theme';
import { Txt } from '@/ui/Txt';

import { DotLine } from '../DotLine';
import { holdSecondsLeft, type LivenessMode, type LivenessState } from './liveness';

export function Instructions({ mode }: { mode: LivenessMode }) {
  const { t } = useI18n();
  return (
    <View style={styles.instructions}>
      <Txt v="screenTitleSm" align="center" aria-live="polite">
        {t(`j2.selfie.${mode}Title`)}
      </Txt>
      <Txt color="fg2" align="center">
        {t(`j2.selfie.${mode}Sub`)}
      </Txt>
    </View>
  );
}

/** Counts the hold down, on the lower edge of the preview. */
export function HoldPill({ attempt }: { attempt: LivenessState }) {
  const { t } = useI18n();
  return (
    <View accessible accessibilityRole="timer" style={styles.pill}>
      <Txt size={13} lh={20} tabular align="center">
        {t('j2.selfie.seconds', { n: holdSecondsLeft(attempt) })}
      </Txt>
    </View>
  );
}

const TROUBLE = {
  face: ['retryTitle', 'retryDark', 'retryGlasses'],
  // Allowed by now, it is missing, held by another app, or can't tell a face: the buttons say what is left.
  camera: ['webDeniedTitle'],
} as const;

export function RetryCard({ cause }: { cause: keyof typeof TROUBLE }) {
  const { c } = useTheme();
  const { t } = useI18n();
  const rm = useRm();
  return (
    <NewsView
      accessible
      accessibilityRole="alert"
      entering={rise(rm)}
      style={[styles.card, { backgroundColor: c.overlay, borderColor: c.edge }]}
    >
      {TROUBLE[cause].map((line, i) => (
        <DotLine key={line} kind={i ? 'advice' : 'trouble'} text={t(`j2.selfie.${line}`)} />
      ))}
    </NewsView>
  );
}

const styles = StyleSheet.create({
  instructions: { gap: 8, marginTop: 30, marginHorizontal: 10 },
  pill: {
    position: 'absolute',
    top: 250,
    alignSelf: 'center',
    paddingVertical: 4,
    paddingHorizontal: 12,
    borderRadius: 999,
    backgroundColor: onPhoto.viewer,
    pointerEvents: 'none',
  },
  card: { gap: 8, marginHorizontal: 4, padding: 16, borderWidth: 1, borderRadius: 18 },
});
