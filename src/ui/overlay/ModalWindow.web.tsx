import { useLayoutEffect, useRef } from 'react';
import { Modal, StyleSheet, View } from 'react-native';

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
  const content = useRef<View>(null);

  useLayoutEffect(() => {
    const inside = content.current as unknown as HTMLElement | null;
    const window = inside?.closest<HTMLElement>('body > div');
    if (window) window.hidden = covered;
  }, [covered]);

  return (
    <Modal transparent animationType="none" onRequestClose={covered ? passEscapeOn : onBack}>
      <View {...taps} ref={content} style={styles.fill}>
        <ToastsClear value>{children}</ToastsClear>
        <WindowRest />
        {!leaving && <WindowToasts above={toastsAbove} />}
      </View>
    </Modal>
  );
}

/** The window keeps Escape from whoever listens behind it, even when it isn't shown. */
const passEscapeOn = () => void globalThis.dispatchEvent(new KeyboardEvent('keyup', { key: 'Escape' }));

const styles = StyleSheet.create({ fill: { flex: 1 } });
