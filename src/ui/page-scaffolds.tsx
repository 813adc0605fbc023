import type { ReactNode } from 'react';
import { ScrollView, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { KeyboardFollower } from '@/platform/view/keyboard';

import { PushedHeader } from './controls/headers';
import { Footer } from './Footer';
import { gradient } from './gradient';
import { Screen, useBottomGap } from './Screen';
import { SightContext, useSight } from './sight';
import { gradientStory, useTheme } from './theme';
import { useKeyboardHeight } from './use-keyboard-height';

/** The soft ground of the arrival screens and the launch splash. */
export function StoryGround({ children, testID }: { children?: ReactNode; testID?: string }) {
  const { scheme } = useTheme();
  const [top, bottom] = gradientStory[scheme];
  return (
    <View
      testID={testID}
      style={[{ flex: 1, backgroundColor: top }, gradient(`linear-gradient(${top}, ${bottom})`)]}
    >
      {children}
    </View>
  );
}

interface PageProps {
  title: string;
  testID?: string;
  coralDot?: boolean;
  mark?: boolean;
  gap?: number;
  /** At the end of the header. */
  end?: ReactNode;
  footer?: ReactNode;
  children?: ReactNode;
}

interface PageScreenProps extends PageProps {
  scroll?: boolean;
}

interface FormScreenProps extends PageProps {
  titleSize?: 17 | 18;
  onBack?: () => void;
}

/** A page under its title, as most that open from the settings. */
export function PageScreen({
  title,
  testID,
  coralDot = false,
  mark = true,
  end,
  footer,
  scroll = true,
  gap = 12,
  children,
}: PageScreenProps) {
  return (
    <Screen scroll={scroll} gap={gap} testID={testID} footer={footer}>
      <PushedHeader title={title} titleSize={18} gap={6} mark={mark} coralDot={coralDot} end={end} />
      {children}
    </Screen>
  );
}

/** The same with fields: the footer rides on the keyboard, and the field being typed in stays in sight. */
export function FormScreen({
  title,
  titleSize = 18,
  testID,
  coralDot = false,
  mark = true,
  gap = 12,
  end,
  onBack,
  footer,
  children,
}: FormScreenProps) {
  const { c } = useTheme();
  const { top } = useSafeAreaInsets();
  const bottomGap = useBottomGap();
  const keyboard = useKeyboardHeight();
  const { show, content, scroller } = useSight();
  // The scroll view ends where the lifted footer begins.
  const lift = Math.max(0, keyboard - (bottomGap - 12));
  return (
    <View testID={testID} style={{ flex: 1, backgroundColor: c.canvas, paddingTop: top }}>
      <ScrollView
        {...scroller}
        keyboardShouldPersistTaps="handled"
        style={{ marginBottom: footer ? lift : keyboard }}
      >
        <View ref={content} style={{ paddingHorizontal: 20, gap, paddingBottom: footer ? 16 : bottomGap }}>
          <PushedHeader
            title={title}
            titleSize={titleSize}
            gap={6}
            mark={mark}
            coralDot={coralDot}
            end={end}
            onBack={onBack}
          />
          <SightContext value={show}>{children}</SightContext>
        </View>
      </ScrollView>
      {footer && (
        <KeyboardFollower
          offset={{ closed: 0, open: bottomGap - 12 }}
          style={{
            paddingTop: 8,
            paddingHorizontal: 20,
            paddingBottom: bottomGap,
            backgroundColor: c.canvas,
          }}
        >
          <Footer below={bottomGap} style={{ gap: 8 }}>
            {footer}
          </Footer>
        </KeyboardFollower>
      )}
    </View>
  );
}
