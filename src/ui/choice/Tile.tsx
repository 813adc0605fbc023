import type { ReactNode } from 'react';
import { View, type AccessibilityRole, type StyleProp, type ViewStyle } from 'react-native';

import { listed } from '@/i18n/listed';
import { useI18n } from '@/i18n/use-i18n';

import { DotSpring } from '../DotSpring';
import { feedback } from '../feedback';
import { DgKnock } from '../glyphs/glyphs';
import { IconSelect, type GlyphComponent } from '../Icon';
import { flatLook, tileLook } from '../looks';
import { D } from '../motion';
import { PressableScale } from '../PressableScale';
import { typeRules, useTheme, type ColorRole } from '../theme';
import { Txt } from '../Txt';

import { SelectionEdge } from './SelectionEdge';

interface Kind {
  minHeight?: number;
  radius?: number;
  gap?: number;
  row?: boolean;
  /** Ground of an idle tile with a plain edge; without it the tile is lifted by its shadow. */
  flat?: ColorRole;
  selectedEdge?: ColorRole;
  mark?: 'dot' | 'edge';
  icon?: number;
  /** Diameter of a disc behind the glyph. */
  disc?: number;
}

const kinds = {
  job: { minHeight: 80, selectedEdge: 'fg', mark: 'dot' },
  interest: { minHeight: 74 },
  option: { minHeight: 104, radius: 18, gap: 10, flat: 'canvas', mark: 'edge', icon: 26, disc: 48 },
  see: { minHeight: 92, selectedEdge: 'fg', disc: 44 },
  education: { minHeight: 82, flat: 'canvas', mark: 'edge' },
  religion: { minHeight: 48, radius: 14, row: true, flat: 'canvas', icon: 20 },
  card: { flat: 'raised', selectedEdge: 'fg' },
} satisfies Record<string, Kind>;

export type TileKind = keyof typeof kinds;

interface TileProps {
  label?: string;
  icon?: GlyphComponent;
  selected: boolean;
  onPress: () => void;
  kind?: TileKind;
  /** How many things were picked behind this tile. */
  count?: number;
  role?: AccessibilityRole;
  accessibilityLabel?: string;
  testID?: string;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

export function Tile({
  label,
  icon,
  selected,
  onPress,
  kind = 'job',
  count = 0,
  role = 'radio',
  accessibilityLabel,
  testID,
  style,
  children,
}: TileProps) {
  const theme = useTheme();
  const { t, lang } = useI18n();
  const {
    minHeight,
    radius = 16,
    gap = 6,
    row,
    flat,
    selectedEdge = 'selectedEdgeSoft',
    mark,
    icon: iconSize = 24,
    disc,
  }: Kind = kinds[kind];
  const idle = flat ? flatLook(theme, flat, 'edge') : tileLook(theme);
  const spoken = label && listed(lang, label, count > 0 && t('common.picked', { count }));

  return (
    <PressableScale
      accessibilityRole={role}
      // One that opens gives way to what it opens.
      accessibilityState={role === 'button' ? { expanded: false } : { checked: selected }}
      accessibilityLabel={accessibilityLabel ?? spoken}
      onPress={() => {
        feedback('select');
        onPress();
      }}
      testID={testID}
      style={[
        {
          minHeight,
          padding: 10,
          gap,
          flexDirection: row ? 'row' : 'column',
          alignItems: 'center',
          justifyContent: 'center',
          borderRadius: radius,
          overflow: 'hidden',
        },
        selected ? flatLook(theme, 'fill', selectedEdge) : idle,
        style,
      ]}
    >
      {mark === 'edge' && <SelectionEdge selected={selected} />}
      {mark === 'dot' && (
        <DotSpring
          size={9}
          color={theme.c.fg}
          show={selected}
          animateOnMount={false}
          style={{ position: 'absolute', top: 7, start: 7 }}
        />
      )}
      {icon && (
        <TileIcon
          as={icon}
          size={iconSize}
          selected={selected}
          disc={disc}
          duration={kind === 'job' ? D.fast : undefined}
        />
      )}
      {label && (
        <Txt
          maxFontSizeMultiplier={typeRules.cellScale}
          v="tile"
          size={kind === 'option' ? 14 : undefined}
          lh={kind === 'option' ? 20 : undefined}
          align="center"
          style={{ flexShrink: 1, maxWidth: '100%' }}
        >
          {label}
        </Txt>
      )}
      {children}
      {kind === 'interest' && count > 0 && <PickDots count={count} />}
    </PressableScale>
  );
}

interface TileIconProps {
  as: GlyphComponent;
  size: number;
  selected: boolean;
  disc?: number;
  duration?: number;
}

function TileIcon({ as, size, selected, disc, duration }: TileIconProps) {
  const { c } = useTheme();
  if (!disc) {
    return (
      <DgKnock color="fill">
        <IconSelect as={as} size={size} selected={selected} duration={duration} />
      </DgKnock>
    );
  }
  const ground = selected ? 'fg' : 'fill';
  return (
    <View
      style={{
        width: disc,
        height: disc,
        borderRadius: disc / 2,
        alignItems: 'center',
        justifyContent: 'center',
        backgroundColor: c[ground],
      }}
    >
      <DgKnock color={ground}>
        <IconSelect as={as} size={size} color={selected ? 'canvas' : 'fg'} selected={selected} />
      </DgKnock>
    </View>
  );
}

const MOST_DOTS = 5;

export function PickDots({ count }: { count: number }) {
  const { c } = useTheme();
  return (
    <View aria-hidden style={{ flexDirection: 'row', gap: 3 }}>
      {Array.from({ length: Math.min(count, MOST_DOTS) }, (_, i) => (
        <View key={i} style={{ width: 5, height: 5, borderRadius: 2.5, backgroundColor: c.fg }} />
      ))}
    </View>
  );
}
