import { createContext, use, useRef, type ReactNode, type RefObject } from 'react';
import { ScrollView, View, type StyleProp, type ViewStyle } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { Footer } from './Footer';
import { useRm } from './motion';
import { useTabReselect, type TabKey } from './tab-reselect';
import { useTheme } from './theme';

/** The scroll view of the screen around, for content deep inside it. */
export const ScrollHost = createContext<RefObject<ScrollView | null> | null>(null);
export const useScrollHost = () => use(ScrollHost);

/** Free space at the bottom of a screen. */
export function useBottomGap(): number {
  const { bottom } = useSafeAreaInsets();
  return bottom > 34 ? bottom + 8 : 26;
}

interface ScreenProps {
  children: ReactNode;
  footer?: ReactNode;
  gutter?: number;
  gap?: number;
  scroll?: boolean;
  tabRoot?: boolean;
  /** Pressing this tab again scrolls up or, at the top, refreshes. */
  reselectTab?: TabKey;
  onTabRefresh?: () => void;
  background?: string;
  testID?: string;
  contentStyle?: StyleProp<ViewStyle>;
}

export function Screen({
  children,
  footer,
  gutter = 20,
  gap = 12,
  scroll = false,
  tabRoot = false,
  reselectTab,
  onTabRefresh,
  background,
  testID,
  contentStyle,
}: ScreenProps) {
  const { c } = useTheme();
  const rm = useRm();
  const insets = useSafeAreaInsets();
  const bottomGap = useBottomGap();
  const scroller = useRef<ScrollView>(null);
  const offset = useRef(0);

  useTabReselect(scroll ? reselectTab : undefined, () => {
    if (offset.current > 1) scroller.current?.scrollTo({ y: 0, animated: !rm });
    else onTabRefresh?.();
  });

  const frame = { flex: 1, backgroundColor: background ?? c.canvas };
  const sides = { paddingHorizontal: tabRoot ? 18 : gutter };
  const paddingTop = tabRoot ? Math.max(0, insets.top - 2) : insets.top;

  if (!scroll) {
    return (
      <View
        testID={testID}
        style={[frame, sides, { paddingTop, paddingBottom: bottomGap, gap }, contentStyle]}
      >
        {children}
        {footer && (
          <Footer below={bottomGap} style={{ gap: 4, marginTop: 'auto' }}>
            {footer}
          </Footer>
        )}
      </View>
    );
  }

  return (
    <View testID={testID} style={frame}>
      <ScrollView
        ref={scroller}
        keyboardShouldPersistTaps="handled"
        scrollEventThrottle={64}
        onScroll={reselectTab && ((event) => (offset.current = event.nativeEvent.contentOffset.y))}
        contentContainerStyle={[
          sides,
          { paddingTop, paddingBottom: footer ? 8 : bottomGap, gap },
          contentStyle,
        ]}
      >
        <ScrollHost value={scroller}>{children}</ScrollHost>
      </ScrollView>
      {footer && (
        <Footer style={[sides, { paddingTop: 8, paddingBottom: bottomGap, gap: 4 }]}>{footer}</Footer>
      )}
    </View>
  );
}
