import { useLayoutEffect, useRef } from 'react';
import { Platform, View, type ViewProps } from 'react-native';

/** While `when` holds, no finger, keyboard or screen reader gets at what stands inside. */
export function OutOfReach({ when, style, ...view }: ViewProps & { when: boolean }) {
  const own = useRef<View>(null);

  useLayoutEffect(() => {
    if (Platform.OS === 'web') (own.current as unknown as HTMLElement).inert = when;
  }, [when]);

  return (
    <View
      {...view}
      ref={own}
      collapsable={false}
      importantForAccessibility={when ? 'no-hide-descendants' : 'auto'}
      style={[style, when && { pointerEvents: 'none' }]}
    />
  );
}
