import { PlusIcon } from 'phosphor-react-native/src/icons/Plus';
import { StyleSheet, View } from 'react-native';

import type { Place } from '@/core/wire/profile';
import { useI18n } from '@/i18n/use-i18n';
import { IconTile } from '@/ui/atoms/IconTile';
import { Icon } from '@/ui/Icon';
import { PressableScale } from '@/ui/PressableScale';
import { useTheme } from '@/ui/theme';
import { Txt } from '@/ui/Txt';

import { PLACE_ICON, placeKind } from '../../options';

import { shownName } from './place-name';

export function PlaceRow({ place, onAdd }: { place: Place; onAdd: () => void }) {
  const { c } = useTheme();
  const { t, lang } = useI18n();
  const name = shownName(lang, place);
  const kind = placeKind(place.kind);
  return (
    <PressableScale
      accessibilityLabel={`${t('j3.places.add')} ${name}`}
      onPress={onAdd}
      testID={`place-${place.id}`}
      style={[styles.row, { borderColor: c.divider }]}
    >
      <IconTile icon={PLACE_ICON[kind]} />
      <View style={styles.texts}>
        <Txt v="rowLabel" numberOfLines={1}>
          {name}
        </Txt>
        <Txt v="meta" color="fg3">
          {t(`j3.places.kind.${kind}`)}
        </Txt>
      </View>
      <Icon as={PlusIcon} size={20} color="fg2" />
    </PressableScale>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: 60, borderBottomWidth: 1 },
  texts: { flex: 1 },
});
