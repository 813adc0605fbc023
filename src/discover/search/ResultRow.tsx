import { StyleSheet, View } from 'react-native';
import Animated from 'react-native-reanimated';

import type { PeopleSearchPerson } from '@/core/wire/discover';
import { listed } from '@/i18n/listed';
import { useI18n } from '@/i18n/use-i18n';
import { riseItem, useRm } from '@/ui/motion';
import { Photo } from '@/ui/Photo';
import { Pressed } from '@/ui/rows/Pressed';
import { Marked } from '@/ui/search/Marked';
import { useTheme } from '@/ui/theme';
import { Txt } from '@/ui/Txt';

import { rowLine, unbroken } from './row-line';

interface ResultRowProps {
  person: PeopleSearchPerson;
  index: number;
  band: string | null;
  query: string;
  onPress: () => void;
  last?: boolean;
}

export function ResultRow({ person, index, band, query, onPress, last }: ResultRowProps) {
  const { c } = useTheme();
  const { t, lang } = useI18n();
  const rm = useRm();
  const name = t('j4.card.nameAge', { name: person.firstName, age: person.age });
  const { text, ranges } = rowLine(person.match, lang);
  return (
    <Animated.View entering={riseItem(rm, index)}>
      <Pressed
        minHeight={92}
        pad={[16, 12]}
        role="link"
        label={listed(lang, name, band, text)}
        last={last}
        onPress={onPress}
        testID={`people-search-row-${index}`}
      >
        <View style={[styles.photo, { backgroundColor: c.well }]}>
          <Photo uri={person.photoUrl} recyclingKey={person.id} />
        </View>
        <View style={styles.texts}>
          <Txt size={16} lh={26} weight={700} numberOfLines={2}>
            {name}
            {band && <Txt size={13} lh={26} weight={400} color="fg2">{` · ${unbroken(band)}`}</Txt>}
          </Txt>
          <Marked
            text={text}
            query={query}
            ranges={ranges ?? undefined}
            quoted={!ranges}
            size={14}
            lh={22}
            color="fg2"
            numberOfLines={2}
          />
        </View>
      </Pressed>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  photo: { width: 52, height: 52, borderRadius: 14, overflow: 'hidden' },
  texts: { flex: 1, gap: 2 },
});
