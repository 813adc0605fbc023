import { StyleSheet, View } from 'react-native';

import { SelectionEdge } from '@/ui/choice/SelectionEdge';
import { feedback } from '@/ui/feedback';
import { IconSelect, type GlyphComponent } from '@/ui/Icon';
import { flatLook } from '@/ui/looks';
import { PressableScale } from '@/ui/PressableScale';
import { typeRules, useTheme } from '@/ui/theme';
import { Txt } from '@/ui/Txt';

interface Kind {
  minHeight: number;
  radius: number;
  icon: number;
  disc?: number;
  size: number;
  lh: number;
}

const kinds = {
  drink: { minHeight: 106, radius: 18, icon: 28, size: 14, lh: 22 },
  circle: { minHeight: 104, radius: 18, icon: 26, disc: 48, size: 14, lh: 20 },
  circle46: { minHeight: 98, radius: 18, icon: 24, disc: 46, size: 14, lh: 20 },
  edu: { minHeight: 82, radius: 16, icon: 24, size: 12.5, lh: 16 },
  body: { minHeight: 66, radius: 14, icon: 20, size: 12.5, lh: 16 },
  row: { minHeight: 48, radius: 14, icon: 20, size: 13.5, lh: 18 },
} satisfies Record<string, Kind>;

export type ChoiceKind = keyof typeof kinds;

interface ChoiceTileProps {
  kind: ChoiceKind;
  icon?: GlyphComponent;
  label: string;
  selected: boolean;
  onPress: () => void;
  /** Centres a row, which otherwise begins at the start edge. */
  center?: boolean;
  testID: string;
}

/** One answer of a picker. */
export function ChoiceTile({
  kind,
  icon,
  label,
  selected,
  onPress,
  center = false,
  testID,
}: ChoiceTileProps) {
  const theme = useTheme();
  const { minHeight, radius, icon: iconSize, disc, size, lh }: Kind = kinds[kind];
  const fromStart = kind === 'row' && !center;
  const glyph = icon && (
    <IconSelect as={icon} size={iconSize} color={disc && selected ? 'canvas' : 'fg'} selected={selected} />
  );
  return (
    <PressableScale
      accessibilityRole="radio"
      accessibilityLabel={label}
      accessibilityState={{ checked: selected }}
      onPress={() => {
        feedback('select');
        onPress();
      }}
      testID={testID}
      style={[
        styles.centred,
        styles.tile,
        { minHeight, borderRadius: radius },
        kind === 'row' && styles.row,
        fromStart && styles.fromStart,
        selected
          ? flatLook(theme, 'fill', 'selectedEdgeSoft')
          : flatLook(theme, kind === 'drink' ? 'raised' : 'canvas', 'edge'),
      ]}
    >
      <SelectionEdge selected={selected} />
      {disc ? (
        <View
          style={[
            styles.centred,
            {
              width: disc,
              height: disc,
              borderRadius: disc / 2,
              backgroundColor: theme.c[selected ? 'fg' : 'fill'],
            },
          ]}
        >
          {glyph}
        </View>
      ) : (
        glyph
      )}
      <Txt
        size={size}
        lh={lh}
        weight={selected ? 700 : 500}
        align={fromStart ? 'start' : 'center'}
        maxFontSizeMultiplier={typeRules.cellScale}
        style={styles.label}
      >
        {label}
      </Txt>
    </PressableScale>
  );
}

const styles = StyleSheet.create({
  centred: { alignItems: 'center', justifyContent: 'center' },
  tile: { flexGrow: 1, gap: 6, paddingVertical: 8, paddingHorizontal: 6, overflow: 'hidden' },
  row: { flexDirection: 'row', gap: 8, paddingVertical: 4, paddingHorizontal: 10 },
  fromStart: { justifyContent: 'flex-start' },
  label: { flexShrink: 1, maxWidth: '100%' },
});
