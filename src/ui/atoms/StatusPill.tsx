import type { ReactNode } from 'react';
import { View, type StyleProp, type ViewStyle } from 'react-native';

import { PendingRing } from '../controls/loaders';
import { Icon, type GlyphComponent } from '../Icon';
import { typeRules, useTheme, type ColorRole } from '../theme';
import { Txt } from '../Txt';

import { VerifiedBadge } from './VerifiedBadge';

type StatusKind = 'status' | 'icon' | 'pending' | 'verified' | 'yourTurn';

interface StatusPillProps {
  kind?: StatusKind;
  label: string;
  /** A mark in place of the kind's own. */
  children?: ReactNode;
  /** For the kind "icon". */
  icon?: GlyphComponent;
  tone?: ColorRole;
  style?: StyleProp<ViewStyle>;
}

/** A short status with a mark in front. */
export function StatusPill({ kind = 'status', label, children, icon, tone, style }: StatusPillProps) {
  const { c } = useTheme();
  const turn = kind === 'yourTurn';
  return (
    <View
      style={[
        {
          flexDirection: 'row',
          alignItems: 'center',
          justifyContent: 'center',
          gap: 5,
          borderRadius: 999,
          borderWidth: 1,
          borderColor: c.edge,
        },
        turn
          ? { paddingHorizontal: 10, paddingVertical: 4, backgroundColor: c.fill }
          : { paddingHorizontal: 9, minHeight: 26 },
        style,
      ]}
    >
      {children ?? <Lead kind={kind} icon={icon} />}
      <Txt v="pill" color={tone} maxFontSizeMultiplier={typeRules.tightScale}>
        {label}
      </Txt>
    </View>
  );
}

function Lead({ kind, icon }: { kind: StatusKind; icon?: GlyphComponent }) {
  const { c } = useTheme();
  switch (kind) {
    case 'status':
      return <View style={{ width: 6, height: 6, borderRadius: 3, backgroundColor: c.fg }} />;
    case 'icon':
      return icon ? <Icon as={icon} size={13} /> : null;
    case 'pending':
      return <PendingRing size={14} />;
    case 'verified':
      return <VerifiedBadge size={14} label={null} />;
    case 'yourTurn':
      return null;
  }
}
