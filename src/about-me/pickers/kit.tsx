import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { useI18n } from '@/i18n/use-i18n';
import { SelectionEdge } from '@/ui/choice/SelectionEdge';
import { feedback } from '@/ui/feedback';
import { Dg } from '@/ui/glyphs/glyphs';
import { Icon } from '@/ui/Icon';
import { flatLook } from '@/ui/looks';
import { PressableScale } from '@/ui/PressableScale';
import { Switch } from '@/ui/rows/Switch';
import { useTheme } from '@/ui/theme';
import { Txt } from '@/ui/Txt';

import { NOT_TOLD_ICON } from '../icons';

interface PreferNotProps {
  selected: boolean;
  onPress: () => void;
  /** Centred, and no wider than its words. */
  hug?: boolean;
  testID?: string;
}

export function PreferNot({ selected, onPress, hug = false, testID = 'about-undisclosed' }: PreferNotProps) {
  const theme = useTheme();
  const { t } = useI18n();
  return (
    <PressableScale
      accessibilityRole="radio"
      accessibilityLabel={t('about.field.undisclosed')}
      accessibilityState={{ checked: selected }}
      onPress={() => {
        feedback('select');
        onPress();
      }}
      testID={testID}
      style={[
        styles.row,
        styles.preferNot,
        selected ? flatLook(theme, 'fill', 'selectedEdgeSoft') : { borderColor: theme.c.edge },
        hug && styles.hug,
      ]}
    >
      <SelectionEdge selected={selected} />
      <Icon as={NOT_TOLD_ICON} size={18} weight={selected ? 'bold' : 'regular'} />
      <Txt size={13.5} lh={21} weight={selected ? 700 : 500}>
        {t('about.field.undisclosed')}
      </Txt>
    </PressableScale>
  );
}

/** A part of a picker under a rule of its own. */
export function Ruled({ children }: { children: ReactNode }) {
  const { c } = useTheme();
  return <View style={[styles.ruled, { borderColor: c.edge }]}>{children}</View>;
}

interface ShowOnProfileProps {
  value: boolean;
  onChange: (shown: boolean) => void;
  /** For a switch that speaks of a part of the fact; it stands without a rule. */
  label?: string;
}

export function ShowOnProfile({ value, onChange, label }: ShowOnProfileProps) {
  const { t } = useI18n();
  const text = label ?? t('about.field.showOnProfile');
  const row = (
    <View style={styles.row}>
      <Dg name={value ? 'eye' : 'eye-off'} size={20} color="fg2" />
      <Txt size={label ? 13 : 13.5} lh={21} style={styles.fill}>
        {text}
      </Txt>
      <Switch value={value} onValueChange={onChange} label={text} testID="about-show" />
    </View>
  );
  return label ? row : <Ruled>{row}</Ruled>;
}

export function PrivateNote({ text, center = false }: { text: string; center?: boolean }) {
  return (
    <View style={[styles.row, center && styles.hug]}>
      <Dg name="lock" size={16} color="fg2" />
      <Txt size={12.5} lh={20} color="fg2" style={styles.shrink}>
        {text}
      </Txt>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  preferNot: {
    justifyContent: 'center',
    minHeight: 46,
    paddingHorizontal: 18,
    borderRadius: 14,
    borderWidth: 1,
    overflow: 'hidden',
  },
  hug: { alignSelf: 'center' },
  ruled: { gap: 10, paddingTop: 12, borderTopWidth: 1 },
  fill: { flex: 1 },
  shrink: { flexShrink: 1 },
});
