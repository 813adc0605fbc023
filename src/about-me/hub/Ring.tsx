import { StyleSheet, View } from 'react-native';

import { useI18n } from '@/i18n/use-i18n';
import { labelled } from '@/ui/labelled';
import { E } from '@/ui/motion';
import { ProgressRing } from '@/ui/ProgressRing';
import { Txt } from '@/ui/Txt';

/** How many of the facts are answered. */
export function Ring({ done, total }: { done: number; total: number }) {
  const { t, digits } = useI18n();
  return (
    <View
      {...labelled('progressbar', t('about.hub.ring', { done, total }))}
      aria-valuemin={0}
      aria-valuemax={total}
      aria-valuenow={done}
      testID="about-ring"
      style={styles.ring}
    >
      <View style={StyleSheet.absoluteFill}>
        <ProgressRing size={40} radius={17} width={3.5} share={done / total} easing={E.turn} />
      </View>
      <Txt v="pill" weight={700} tabular align="center" maxFontSizeMultiplier={1}>
        {`${digits(done)}/${digits(total)}`}
      </Txt>
    </View>
  );
}

const styles = StyleSheet.create({
  ring: { width: 40, height: 40, marginStart: 'auto', justifyContent: 'center' },
});
