import { Modal, StyleSheet, View } from 'react-native';
import { GestureHandlerRootView } from 'react-native-gesture-handler';

import { useOverlayTapCapture } from '@/core/tap-analytics';

import { useCovered } from './cover';
import type { ModalWindowProps } from './modal-window-props';

/** A window over the whole app. It stands only while it is mounted. */
export function ModalWindow({ kind, tapKey, onBack, children }: ModalWindowProps) {
  const taps = useOverlayTapCapture(kind, tapKey);
  const covered = useCovered();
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
          {children}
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
