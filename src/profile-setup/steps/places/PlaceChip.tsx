import { StyleSheet, View } from 'react-native';

import type { Place } from '@/core/wire/profile';
import { nameIn } from '@/i18n/labels';
import { useI18n } from '@/i18n/use-i18n';
import { Dg, DgKnock } from '@/ui/glyphs/glyphs';
import { flatLook } from '@/ui/looks';
import { PressableScale } from '@/ui/PressableScale';
import { useTheme } from '@/ui/theme';
import { Txt } from '@/ui/Txt';

import { shownName } from './place-name';

export function PlaceChip({ place, onRemove }: { place: Place; onRemove: () => void }) {
  const theme = useTheme();
  const { t, lang } = useI18n();
  return (
    <View
      testID={`place-chip-${place.id}`}
      style={[styles.chip, flatLook(theme, 'fill', 'selectedEdgeSoft')]}
    >
      <DgKnock color="fill">
        <Dg name="nearby" size={16} />
      </DgKnock>
      <Txt size={13.5} lh={21} weight={600} numberOfLines={1} style={styles.name}>
        {shownName(lang, place)}
      </Txt>
      <PressableScale
        accessibilityLabel={`${t('j3.places.remove')} ${nameIn(lang, place)}`}
        onPress={onRemove}
        hitSlop={6}
        testID={`place-remove-${place.id}`}
        style={styles.remove}
      >
        <Dg name="close" size={16} color="fg2" />
      </PressableScale>
    </View>
  );
}

const styles = StyleSheet.create({
  chip: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    maxWidth: '100%',
    minHeight: 42,
    paddingStart: 12,
    paddingEnd: 4,
    borderRadius: 999,
  },
  name: { flexShrink: 1 },
  remove: { width: 32, height: 32, alignItems: 'center', justifyContent: 'center' },
});
