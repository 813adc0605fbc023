import { Modal, StyleSheet, View } from 'react-native';
import { GestureHandlerRootView } from 'react-native-gesture-handler';

import { useOverlayTapCapture } from '@/core/telemetry/tap-analytics';

import { ToastsClear } from '../Footer';

import type { ModalWindowProps } from './modal-window-props';
import { WindowToasts } from './ToastOutlet';
import { useWindowAway } from './use-window-away';

/** A window over the whole app. It stands only while it is mounted. */
export function ModalWindow({ kind, tapKey, onBack, leaving, toastsAbove, children }: ModalWindowProps) {
  const taps = useOverlayTapCapture(kind, tapKey);
  const covered = useWindowAway(leaving);
  return (
    // Without a layout the native window goes, while its content stays mounted. "visible" would unmount it.
    <View style={[styles.place, covered && styles.away]}>
      <Modal
        transparent
        animationType="none"
        statusBarTranslucent
        navigationBarTranslucent
        onRequestClose={onBack}
      >
        <GestureHandlerRootView {...taps} style={styles.fill}>
          <ToastsClear value>{children}</ToastsClear>
          {!leaving && <WindowToasts above={toastsAbove} />}
        </GestureHandlerRootView>
      </Modal>
    </View>
  );
}

const styles = StyleSheet.create({
  place: { position: 'absolute' },
  away: { display: 'none' },
  fill: { flex: 1 },
});
