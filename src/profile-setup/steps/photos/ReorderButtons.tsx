import { StyleSheet, View } from 'react-native';
import Animated from 'react-native-reanimated';

import { useI18n } from '@/i18n/use-i18n';
import { Button } from '@/ui/controls/Button';
import { fadeIn, useRm } from '@/ui/motion';
import { Txt } from '@/ui/Txt';

interface ReorderButtonsProps {
  /** Of the lifted photo, from 0. */
  place: number;
  last: number;
  onMove: (place: number) => void;
}

export function ReorderButtons({ place, last, onMove }: ReorderButtonsProps) {
  const { t } = useI18n();
  const rm = useRm();
  const moves = [
    { id: 'earlier', label: t('j3.photos.earlier'), to: place - 1 },
    { id: 'later', label: t('j3.photos.laterBtn'), to: place + 1 },
    { id: 'first', label: t('j3.photos.makeFirst'), to: 0 },
  ];
  return (
    <Animated.View entering={fadeIn(rm)} style={styles.block}>
      <Txt size={13} lh={22} color="fg2">
        {t('j3.photos.reorderHint')}
      </Txt>
      <View style={styles.row}>
        {moves.map(({ id, label, to }) => (
          <Button
            key={id}
            kind="outline"
            size={44}
            width="flex"
            labelSize={13}
            label={label}
            disabled={to < 0 || to > last || to === place}
            onPress={() => onMove(to)}
            testID={`photos-${id}`}
            style={styles.button}
          />
        ))}
      </View>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  block: { gap: 8 },
  row: { flexDirection: 'row', gap: 8 },
  button: { paddingHorizontal: 6 },
});
