import { type ReactNode } from 'react';
import { View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { Screen, useBottomGap } from '@/ui/Screen';
import { useTheme } from '@/ui/theme';
import { useGoBack } from '@/ui/use-go-back';
import { useKeyboardHeight } from '@/ui/use-keyboard-height';

import { AboutHeader } from '../AboutHeader';

const ABOVE_KEYBOARD = 12;

interface FieldFrameProps {
  /** In the header, after the mark. */
  header?: ReactNode;
  button: ReactNode;
  testID: string;
  children: ReactNode;
}

/** Ends above the keyboard: Android then scrolls the focused text into view by itself. */
export function FieldFrame({ header, button, testID, children }: FieldFrameProps) {
  const { c } = useTheme();
  const goBack = useGoBack();
  const { top } = useSafeAreaInsets();
  const bottomGap = useBottomGap();
  const keyboard = useKeyboardHeight();
  const paddingBottom = Math.max(0, keyboard + ABOVE_KEYBOARD - bottomGap);
  return (
    <View testID={testID} style={{ flex: 1, backgroundColor: c.canvas, paddingTop: top, paddingBottom }}>
      <View style={{ paddingHorizontal: 20 }}>
        <AboutHeader onBack={goBack}>{header}</AboutHeader>
      </View>
      <Screen scroll gap={10} footer={button} contentStyle={{ paddingTop: 6 }}>
        {children}
      </Screen>
    </View>
  );
}
