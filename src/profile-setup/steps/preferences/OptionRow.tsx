import type { ReactNode } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import Animated from 'react-native-reanimated';

import { listed } from '@/i18n/listed';
import { useI18n } from '@/i18n/use-i18n';
import { Chip } from '@/ui/atoms/Chip';
import { IconTile } from '@/ui/atoms/IconTile';
import { DownChevron } from '@/ui/glyphs/small-glyphs';
import type { GlyphComponent } from '@/ui/Icon';
import { rise, unfold, useRm } from '@/ui/motion';
import { useTheme } from '@/ui/theme';
import { Txt } from '@/ui/Txt';
import { useOpened } from '@/ui/use-opened';

import { toggled } from '../../lists';

interface OptionRowProps<Key> {
  icon: GlyphComponent;
  label: string;
  options: readonly { key: Key; label: string }[];
  /** Empty for any. */
  value: Key[];
  onChange: (value: Key[]) => void;
  open: boolean;
  onToggle: () => void;
  /** Of its entrance. */
  delay: number;
  testID: string;
}

/** A row that sums up a choice of several and unfolds it. */
export function OptionRow<Key extends string | number>({
  icon,
  label,
  options,
  value,
  onChange,
  open,
  onToggle,
  delay,
  testID,
}: OptionRowProps<Key>) {
  const { c } = useTheme();
  const { t, lang } = useI18n();
  const rm = useRm();
  const single = value.length ? (options.find(({ key }) => key === value[0])?.label ?? '') : t('j3.see.any');
  const summary = value.length > 1 ? t('j3.see.chosen', { count: value.length }) : single;

  return (
    <Animated.View entering={rise(rm, { delay })}>
      <Pressable
        accessibilityRole="button"
        aria-expanded={open}
        accessibilityLabel={listed(lang, label, summary)}
        onPress={onToggle}
        testID={testID}
        style={[styles.header, { borderColor: c.edge }]}
      >
        <IconTile icon={icon} />
        <Txt v="rowLabel" numberOfLines={1} style={styles.label}>
          {label}
        </Txt>
        <Txt v="preview" numberOfLines={1} color={value.length ? 'fg' : 'fg3'} style={styles.summary}>
          {summary}
        </Txt>
        <View style={open && styles.turned}>
          <DownChevron />
        </View>
      </Pressable>
      {open && (
        <Unfolded>
          <Chip
            label={t('j3.see.any')}
            selected={!value.length}
            onPress={() => onChange([])}
            testID={`${testID}-any`}
          />
          {options.map(({ key, label: name }) => (
            <Chip
              key={key}
              label={name}
              selected={value.includes(key)}
              onPress={() => onChange(toggled(value, key))}
              testID={`${testID}-${key}`}
            />
          ))}
        </Unfolded>
      )}
    </Animated.View>
  );
}

function Unfolded({ children }: { children: ReactNode }) {
  const rm = useRm();
  return (
    <Animated.View ref={useOpened()} entering={unfold(rm)} style={styles.chips}>
      {children}
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  header: { flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: 60, borderBottomWidth: 1 },
  label: { flex: 1 },
  summary: { maxWidth: 140 },
  turned: { transform: [{ rotate: '180deg' }] },
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: 7, paddingVertical: 12, transformOrigin: 'top' },
});
