import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSharedValue, withTiming } from 'react-native-reanimated';

import { useI18n } from '@/i18n/use-i18n';
import { NewsView } from '@/ui/live';
import { D, E, fadeOut, rise, useRm } from '@/ui/motion';
import { CountdownArc } from '@/ui/overlay/CountdownArc';
import { floatingShadow, onPhoto, useTheme } from '@/ui/theme';
import { Txt } from '@/ui/Txt';

import { UNDO_MS } from '../pass-offers';
import { TextButton } from './TextButton';

interface UndoToastProps {
  name: string;
  bottom: number;
  onUndo: () => void;
}

/** Its countdown starts when it is first drawn; its owner takes it away. */
export function UndoToast({ name, bottom, onUndo }: UndoToastProps) {
  const { c } = useTheme();
  const { t } = useI18n();
  const rm = useRm();
  return (
    <NewsView
      entering={rise(rm, { dy: 16 })}
      exiting={fadeOut(rm, D.exitShort)}
      role="status"
      testID="undo-toast"
      style={[styles.toast, floatingShadow, { bottom, backgroundColor: c.inverse }]}
    >
      <Countdown />
      <Txt size={14} lh={22} color="onInverse" style={styles.text}>
        {t('j4.undo.passed', { name })}
      </Txt>
      <TextButton label={t('j4.undo.action')} onPress={onUndo} testID="undo" />
    </NewsView>
  );
}

function Countdown() {
  const rm = useRm();
  const spent = useSharedValue(0);
  useEffect(() => {
    spent.set(rm ? 0 : withTiming(1, { duration: UNDO_MS, easing: E.linear }));
  }, [rm, spent]);
  return (
    <View aria-hidden>
      <CountdownArc progress={spent} color={onPhoto.mark} />
    </View>
  );
}

const styles = StyleSheet.create({
  toast: {
    position: 'absolute',
    start: 16,
    end: 16,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    paddingHorizontal: 16,
    paddingVertical: 12,
    borderRadius: 16,
  },
  text: { flex: 1 },
});
