import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { ltr } from '@/i18n/bidi';
import { useI18n } from '@/i18n/use-i18n';
import { ErrorRing, FIELD_RADIUS } from './rings';
import { typeRules, useTheme } from '../theme';
import { Txt } from '../Txt';

interface PhoneBoxProps {
  /** The calling code stands in the same box, not beside it. */
  joined?: boolean;
  focused?: boolean;
  error?: boolean;
  children: ReactNode;
}

/** The calling code and a number. They run left to right in Persian too. */
export function PhoneBox({ joined = false, focused = false, error = false, children }: PhoneBoxProps) {
  const { c } = useTheme();
  const { isRTL } = useI18n();
  const row = { flexDirection: isRTL ? 'row-reverse' : 'row' } as const;
  const box = [styles.box, { backgroundColor: c.field, borderColor: focused ? c.fg : c.edge }];
  const ring = <ErrorRing on={error} />;
  const code = (
    <Txt size={16} weight={600} color={joined ? 'fg2' : 'fg'} maxFontSizeMultiplier={typeRules.cellScale}>
      {ltr('+98')}
    </Txt>
  );

  if (joined) {
    return (
      <View style={[box, row]}>
        <View style={styles.cell}>{code}</View>
        <View style={[styles.divider, { backgroundColor: c.edge }]} />
        <View style={[styles.cell, styles.number]}>{children}</View>
        {ring}
      </View>
    );
  }
  return (
    <View style={[row, styles.apart]}>
      <View accessible accessibilityLabel="+98" style={[box, styles.cell, { borderColor: c.edge }]}>
        {code}
      </View>
      <View style={[box, styles.cell, styles.number]}>
        {children}
        {ring}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  apart: { gap: 10 },
  box: { height: 58, borderWidth: 1, borderRadius: FIELD_RADIUS },
  cell: { justifyContent: 'center', paddingHorizontal: 16 },
  number: { flex: 1, minWidth: 0 },
  divider: { width: 1 },
});
