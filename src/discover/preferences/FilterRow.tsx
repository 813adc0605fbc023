import { CaretDownIcon } from 'phosphor-react-native/src/icons/CaretDown';
import { CaretUpIcon } from 'phosphor-react-native/src/icons/CaretUp';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated from 'react-native-reanimated';

import type { Field } from '@/about-me/fields';
import { FIELD_ICON } from '@/about-me/icons';
import { listed } from '@/i18n/listed';
import { useI18n } from '@/i18n/use-i18n';
import { IconTile } from '@/ui/atoms/IconTile';
import { Icon } from '@/ui/Icon';
import { fadeIn, useRm } from '@/ui/motion';
import { PressableScale } from '@/ui/PressableScale';
import { useTheme } from '@/ui/theme';
import { Txt } from '@/ui/Txt';
import { useOpened } from '@/ui/use-opened';

interface FilterRowProps {
  field: Field;
  summary: string;
  expanded: boolean;
  onPress: () => void;
  testID: string;
  /** Shown while expanded. */
  children: ReactNode;
}

/** One advanced filter: what it is set to and, opened, its choices. */
export function FilterRow({ field, summary, expanded, onPress, testID, children }: FilterRowProps) {
  const { c } = useTheme();
  const { t, lang } = useI18n();
  const label = t(`about.label.${field}`);
  return (
    <View style={[styles.filter, { borderColor: c.divider }]}>
      <PressableScale
        accessibilityLabel={listed(lang, label, summary)}
        accessibilityState={{ expanded }}
        onPress={onPress}
        testID={testID}
        style={styles.head}
      >
        <IconTile size={36} icon={FIELD_ICON[field]} set={expanded} />
        <Txt size={14.5} style={styles.label}>
          {label}
        </Txt>
        <Txt v="preview" color="fg2">
          {summary}
        </Txt>
        <Icon as={expanded ? CaretUpIcon : CaretDownIcon} size={14} color="fg3" />
      </PressableScale>
      {expanded && <Opened>{children}</Opened>}
    </View>
  );
}

function Opened({ children }: { children: ReactNode }) {
  const rm = useRm();
  return (
    <Animated.View ref={useOpened()} entering={fadeIn(rm)} style={styles.choices}>
      {children}
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  filter: { borderBottomWidth: 1 },
  head: { flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: 54 },
  label: { flex: 1 },
  choices: { gap: 8, paddingTop: 4, paddingBottom: 14 },
});
