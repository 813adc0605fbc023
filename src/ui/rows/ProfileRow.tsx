import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { IconTile } from '../atoms/IconTile';
import { RowChevron } from '../glyphs/small-glyphs';
import type { GlyphComponent } from '../Icon';
import { Txt } from '../Txt';

import { Pressed } from './Pressed';

interface ProfileRowProps {
  icon: GlyphComponent;
  label: string;
  /** What a screen reader says in place of the label. */
  name?: string;
  pill?: ReactNode;
  onPress?: () => void;
  last?: boolean;
  testID?: string;
}

export function ProfileRow({ icon, label, name = label, pill, onPress, last, testID }: ProfileRowProps) {
  return (
    <Pressed minHeight={53} pad={[4, 0]} last={last} onPress={onPress} label={name} testID={testID}>
      <IconTile icon={icon} size={36} />
      <Txt v="rowLabel" style={styles.label}>
        {label}
      </Txt>
      <View style={styles.trail}>{pill}</View>
      {onPress && <RowChevron />}
    </Pressed>
  );
}

const styles = StyleSheet.create({
  label: { flexShrink: 1 },
  // Gets what the label leaves.
  trail: {
    flex: 1,
    minWidth: 16,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'flex-end',
    gap: 8,
  },
});
