import { useRef, type ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { useI18n } from '@/i18n/use-i18n';
import { OutOfReach } from '@/ui/OutOfReach';
import { ScrollHost } from '@/ui/Screen';
import { useTheme } from '@/ui/theme';
import { Txt } from '@/ui/Txt';

import { useEditing, useStepNav } from './step-nav';
import { StepHeader } from './StepHeader';

interface StepShellProps {
  /** Only in the wizard: the editor has its title in the header. */
  title?: string;
  sub?: string;
  /** The tighter setting of a step that is full of choices. */
  compact?: boolean;
  /** Its answer is on the way: the step takes no changes, which would look saved and not be. */
  busy?: boolean;
  children?: ReactNode;
  footer?: ReactNode;
  gutter?: number;
  gap?: number;
  titleSize?: 22 | 23;
  subLh?: number;
  testID?: string;
}

/** The frame of a step. Its body scrolls where it doesn't fit: on a small phone, in large type, over the keyboard. */
export function StepShell({
  title,
  sub,
  compact = false,
  busy = false,
  children,
  footer,
  gutter = compact ? 18 : 22,
  gap = compact ? 12 : 14,
  titleSize = compact ? 22 : 23,
  subLh = 24.3,
  testID,
}: StepShellProps) {
  const { c } = useTheme();
  const { lang } = useI18n();
  const insets = useSafeAreaInsets();
  const editing = useEditing();
  const { skipping = false } = useStepNav();
  const scroller = useRef<ScrollView>(null);

  const sides = { paddingHorizontal: gutter };
  const ratio = compact || lang === 'fa' ? 1.5 : 1.3;
  const line = compact
    ? { size: 13.5, lh: subLh, top: -8 }
    : { size: 14, lh: lang === 'fa' ? 25.9 : 22.4, top: -6 };

  return (
    <View testID={testID} style={[styles.frame, { backgroundColor: c.canvas }]}>
      {editing && (
        <View style={[sides, { paddingTop: insets.top }]}>
          <StepHeader />
        </View>
      )}
      <OutOfReach when={busy || skipping} style={styles.form}>
        <ScrollView
          ref={scroller}
          keyboardShouldPersistTaps="handled"
          contentContainerStyle={[styles.body, sides, { gap, paddingTop: gap }]}
        >
          {!editing && (
            <Txt
              size={titleSize}
              lh={Math.round(titleSize * ratio * 10) / 10}
              weight={700}
              accessibilityRole="header"
              style={{ marginTop: compact ? 0 : 6 }}
            >
              {title}
            </Txt>
          )}
          {sub && (
            <Txt size={line.size} lh={line.lh} color="fg2" style={!editing && { marginTop: line.top }}>
              {sub}
            </Txt>
          )}
          <ScrollHost value={scroller}>{children}</ScrollHost>
        </ScrollView>
      </OutOfReach>
      {footer && <View style={sides}>{footer}</View>}
    </View>
  );
}

const styles = StyleSheet.create({
  frame: { flex: 1 },
  form: { flexGrow: 1, flexShrink: 1 },
  body: { flexGrow: 1, paddingBottom: 8 },
});
