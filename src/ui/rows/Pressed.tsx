import type { ReactNode } from 'react';
import { View, type AccessibilityRole, type StyleProp, type ViewStyle } from 'react-native';

import { PressableScale } from '../PressableScale';

import { Hairline } from './Hairline';

interface PressedProps {
  minHeight: number;
  /** Horizontal and vertical. */
  pad: readonly [number, number];
  gap?: number;
  /** The last row of its group has no line under it. */
  last?: boolean;
  onPress?: () => void;
  role?: AccessibilityRole;
  label: string;
  checked?: boolean;
  expanded?: boolean;
  testID?: string;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

/** What all rows share: the layout, the line under it and the press. */
export function Pressed({
  minHeight,
  pad,
  gap = 12,
  last = false,
  onPress,
  role = 'button',
  label,
  checked,
  expanded,
  testID,
  style,
  children,
}: PressedProps) {
  const layout: StyleProp<ViewStyle> = [
    {
      flexDirection: 'row',
      alignItems: 'center',
      minHeight,
      gap,
      paddingHorizontal: pad[0],
      paddingVertical: pad[1],
    },
    style,
  ];
  const content = (
    <>
      {children}
      {!last && <Hairline />}
    </>
  );
  if (!onPress) {
    return (
      <View testID={testID} style={layout}>
        {content}
      </View>
    );
  }
  return (
    <PressableScale
      accessibilityRole={role}
      accessibilityLabel={label}
      accessibilityState={{ checked, expanded }}
      onPress={onPress}
      pressDelay={100}
      testID={testID}
      style={layout}
    >
      {content}
    </PressableScale>
  );
}
