import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

import { Card as Surface } from '@/ui/Card';
import { PressableScale } from '@/ui/PressableScale';

interface CardProps {
  children: ReactNode;
  /** What a press does; a card that can be pressed needs it. */
  label?: string;
  /** What a screen reader says after the label, of what the card tells. */
  told?: string;
  onPress?: () => void;
  testID?: string;
  style?: StyleProp<ViewStyle>;
}

/** The surface of the points screens; with `onPress` one control as a whole. */
export function Card({ children, label, told, onPress, testID, style }: CardProps) {
  const surface = (
    <Surface
      edged
      radius={20}
      gap={0}
      testID={onPress ? undefined : testID}
      style={[{ paddingVertical: 14, paddingHorizontal: 16 }, style]}
    >
      {children}
    </Surface>
  );
  if (!onPress) return surface;
  return (
    <PressableScale
      accessibilityLabel={label}
      accessibilityValue={told ? { text: told } : undefined}
      onPress={onPress}
      testID={testID}
    >
      {surface}
    </PressableScale>
  );
}
