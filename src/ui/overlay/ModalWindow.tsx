import { useState } from 'react';
import { Modal, StyleSheet, View } from 'react-native';
import { GestureHandlerRootView } from 'react-native-gesture-handler';

import { useOverlayTapCapture } from '@/core/telemetry/tap-analytics';

import { ToastsClear } from '../Footer';
import { WindowRest } from '../touch-rest';

import type { ModalWindowProps } from './modal-window-props';
import { WindowToasts } from './ToastOutlet';
import { useWindowAway } from './use-window-away';

/** A window over the whole app. It stands only while it is mounted. */
export function ModalWindow({ kind, tapKey, onBack, leaving, toastsAbove, children }: ModalWindowProps) {
  const taps = useOverlayTapCapture(kind, tapKey);
  const covered = useWindowAway(leaving);
  const [shown, setShown] = useState(!covered);
  if (!covered && !shown) setShown(true);
  if (!shown) return null;
  return (
    // Android closes the window of a modal whose place is clipped away and opens it again when the place is back;
    // what it holds stays mounted. "display" doesn't reach the window, and "visible" would unmount the content.
    <View removeClippedSubviews collapsable={false} style={covered ? styles.away : styles.place}>
      <Modal
        transparent
        animationType="none"
        statusBarTranslucent
        navigationBarTranslucent
        onRequestClose={onBack}
      >
        <GestureHandlerRootView {...taps} style={styles.fill}>
          <ToastsClear value>{children}</ToastsClear>
          <WindowRest />
          {!leaving && <WindowToasts above={toastsAbove} />}
        </GestureHandlerRootView>
      </Modal>
    </View>
  );
}

const styles = StyleSheet.create({
  place: { position: 'absolute', width: 1, height: 1 },
  away: { position: 'absolute', width: 0, height: 0 },
  fill: { flex: 1 },
});
