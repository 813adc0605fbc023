import { useFocusEffect } from 'expo-router';
import { createContext, use, useState } from 'react';
import { View, type ViewProps } from 'react-native';

import { liftToasts } from './overlay/toast-place';

/** True inside a footer or a window: whatever bar stands there is counted already. */
export const ToastsClear = createContext(false);

interface FooterProps extends ViewProps {
  /** Space between it and the bottom edge, or the tab bar. */
  below?: number;
}

/** A bar at the bottom of a screen. While the screen is in front, toasts stand above it. */
export function Footer({ below = 0, onLayout, children, ...rest }: FooterProps) {
  const counted = use(ToastsClear);
  const [height, setHeight] = useState(0);
  useFocusEffect(() => (height && !counted ? liftToasts({ height, below }) : undefined));
  return (
    <View
      {...rest}
      onLayout={(event) => {
        setHeight(event.nativeEvent.layout.height);
        onLayout?.(event);
      }}
    >
      <ToastsClear value>{children}</ToastsClear>
    </View>
  );
}
