import { useEffect, useRef } from 'react';
import { ScrollView, StyleSheet, useWindowDimensions, View, type Text } from 'react-native';
import Animated, { useAnimatedStyle, type SharedValue } from 'react-native-reanimated';

import { focusView } from '@/platform/screen-reader';

import { Button, type ButtonKind } from '../controls/Button';
import { useReturnFocus } from '../focus-return';
import { TextLink } from '../links';
import { D, useRm } from '../motion';
import { useTheme } from '../theme';
import { Txt } from '../Txt';

import { ModalWindow } from './ModalWindow';
import { useOpening } from './use-opening';

interface DialogButton {
  label: string;
  onPress: () => void;
  kind?: ButtonKind;
  loading?: boolean;
  testID?: string;
}

interface DialogProps {
  open: boolean;
  title: string;
  body?: string;
  confirm: DialogButton;
  /** In the stacked layout only. */
  secondary?: DialogButton;
  /** The back button presses it too. */
  cancel?: DialogButton;
  /** Buttons one above the other. */
  stacked?: boolean;
  /** In the stacked layout, a link in place of the cancel button. */
  cancelLink?: boolean;
  /** Puts the card's top edge this far above the middle of the window. */
  topFromMiddle?: number;
  /** When false, the back button does nothing. */
  dismissible?: boolean;
  testID?: string;
  tapKey?: string;
}

/**
 * Asks before a step with consequences. It closes only when its owner sets `open` to false; once a step is on its way
 * there is no way out, which would seem to stop it.
 */
export function Dialog(props: DialogProps) {
  useReturnFocus(props.open);
  const { drawn, progress } = useOpening(props.open, { in: D.base, out: D.retract });
  return drawn ? <DialogWindow {...props} progress={progress} /> : null;
}

/** The second time is for a screen reader that was still busy with the window. */
const FOCUS_AT = [260, 900];

function DialogWindow({
  open,
  title,
  body,
  confirm,
  secondary,
  cancel,
  stacked = false,
  cancelLink = false,
  topFromMiddle,
  dismissible = true,
  testID,
  tapKey = testID,
  progress,
}: DialogProps & { progress: SharedValue<number> }) {
  const { c, raised2 } = useTheme();
  const rm = useRm();
  const window = useWindowDimensions();
  const titleRef = useRef<Text>(null);
  const confirmRef = useRef<View>(null);
  const cancelRef = useRef<View>(null);

  useEffect(() => {
    if (!open) return;
    const focus = () => focusView(cancelRef.current ?? confirmRef.current ?? titleRef.current);
    const timers = FOCUS_AT.map((ms) => setTimeout(focus, ms));
    return () => timers.forEach(clearTimeout);
  }, [open]);

  const busy = [confirm, secondary, cancel].some((button) => button?.loading);
  const act = (button?: DialogButton) => open && !busy && button?.onPress();

  const fade = useAnimatedStyle(() => ({ opacity: progress.get() }));
  const grow = useAnimatedStyle(() => ({
    opacity: progress.get(),
    transform: [{ scale: rm ? 1 : 0.96 + 0.04 * progress.get() }],
  }));

  const look = (button: DialogButton, kind: ButtonKind) => ({
    kind: button.kind ?? kind,
    label: button.label,
    loading: button.loading,
    // Still on screen while the dialog closes, a second press must not repeat the step.
    onPress: () => act(button),
    testID: button.testID,
  });

  return (
    <ModalWindow kind="dialog" tapKey={tapKey} leaving={!open} onBack={() => dismissible && act(cancel)}>
      <Animated.View aria-hidden style={[StyleSheet.absoluteFill, fade]}>
        <View style={[StyleSheet.absoluteFill, { backgroundColor: c.canvas, opacity: 0.65 }]} />
        <View style={[StyleSheet.absoluteFill, { backgroundColor: c.scrimDialog }]} />
      </Animated.View>
      <View
        pointerEvents="box-none"
        style={[
          styles.place,
          topFromMiddle === undefined
            ? styles.middle
            : { paddingTop: Math.max(0, window.height / 2 - topFromMiddle) },
        ]}
      >
        <Animated.View
          role="alert"
          accessibilityViewIsModal
          testID={testID}
          style={[styles.card, { backgroundColor: c.overlay, borderColor: c.edge }, raised2, grow]}
        >
          {/* Large text on a small phone must not push the buttons off the screen. */}
          <ScrollView style={styles.texts} contentContainerStyle={{ gap: 12 }}>
            <Txt ref={titleRef} v="dialogTitle" accessibilityRole="header">
              {title}
            </Txt>
            {body && (
              <Txt size={14} lh={27} color="fg2">
                {body}
              </Txt>
            )}
          </ScrollView>
          {stacked ? (
            <View style={[styles.buttons, { gap: cancelLink ? 6 : 8 }]}>
              <Button ref={confirmRef} {...look(confirm, 'coral')} />
              {secondary && <Button {...look(secondary, 'outline')} />}
              {cancel && !cancelLink && <Button ref={cancelRef} {...look(cancel, 'outline')} />}
              {cancel && cancelLink && (
                <TextLink
                  ref={cancelRef}
                  label={cancel.label}
                  onPress={() => act(cancel)}
                  disabled={busy}
                  testID={cancel.testID}
                />
              )}
            </View>
          ) : (
            <View style={[styles.buttons, styles.row]}>
              {cancel && <Button ref={cancelRef} size={48} width="flex" {...look(cancel, 'outline')} />}
              <Button ref={confirmRef} size={48} width="flex" {...look(confirm, 'coral')} />
            </View>
          )}
        </Animated.View>
      </View>
    </ModalWindow>
  );
}

const styles = StyleSheet.create({
  place: { ...StyleSheet.absoluteFill, paddingHorizontal: 22, alignItems: 'center' },
  middle: { justifyContent: 'center' },
  card: {
    width: '100%',
    maxWidth: 400,
    flexShrink: 1,
    paddingTop: 22,
    paddingHorizontal: 20,
    paddingBottom: 14,
    gap: 12,
    borderWidth: 1,
    borderRadius: 24,
  },
  texts: { flexGrow: 0, flexShrink: 1 },
  buttons: { marginTop: 6 },
  row: { flexDirection: 'row', gap: 8 },
});
