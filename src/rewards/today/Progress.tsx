import { Fragment } from 'react';
import { StyleSheet, View } from 'react-native';
import Svg, { Path } from 'react-native-svg';

import { useI18n } from '@/i18n/use-i18n';
import { DotSpring } from '@/ui/DotSpring';
import { useTheme } from '@/ui/theme';

/** A ring for each suggestion; they fill from the start, whichever are done. */
export function Progress({ done, count }: { done: number; count: number }) {
  const { c } = useTheme();
  const { t } = useI18n();
  return (
    <View
      accessible
      accessibilityRole="progressbar"
      accessibilityLabel={t('j11b.three.title')}
      aria-valuemin={0}
      aria-valuemax={count}
      aria-valuenow={done}
      testID="three-progress"
      style={styles.row}
    >
      {Array.from({ length: count }, (_, i) => (
        <Fragment key={i}>
          {i > 0 && (
            <Svg width={40} height={16}>
              <Path
                d="M2 14 A26 26 0 0 1 38 14"
                fill="none"
                stroke={c.fg3}
                strokeWidth={1.4}
                strokeDasharray={[3, 5]}
              />
            </Svg>
          )}
          <View style={[styles.ring, { borderColor: c.fg }]}>
            <DotSpring size={8} color={c.fg} show={i < done} />
          </View>
        </Fragment>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', justifyContent: 'center', alignItems: 'center', minHeight: 32 },
  ring: {
    width: 16,
    height: 16,
    borderRadius: 8,
    borderWidth: 1.6,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
