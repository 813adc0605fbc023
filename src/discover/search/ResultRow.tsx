import { StyleSheet, View } from 'react-native';
import Animated from 'react-native-reanimated';

import { MetaLine } from '@/cards/MetaRow';
import type { PeopleSearchPerson } from '@/core/wire/discover';
import { listed } from '@/i18n/listed';
import { useI18n } from '@/i18n/use-i18n';
import { ArcLoader } from '@/ui/controls/loaders';
import { riseItem, useRm } from '@/ui/motion';
import { RoundPhoto } from '@/ui/Photo';
import { Pressed } from '@/ui/rows/Pressed';
import { Marked } from '@/ui/search/Marked';
import { useTheme } from '@/ui/theme';
import { Txt } from '@/ui/Txt';

import { rowLine } from './row-line';

interface ResultRowProps {
  person: PeopleSearchPerson;
  index: number;
  band: string | null;
  query: string;
  /** They are about to open. */
  busy: boolean;
  onPress: () => void;
  last?: boolean;
}

export function ResultRow({ person, index, band, query, busy, onPress, last }: ResultRowProps) {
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
        <View>
          <RoundPhoto uri={person.photoUrl} size={52} style={styles.photo} />
          {busy && <ArcLoader size={28} style={[styles.loader, { backgroundColor: c.raised }]} />}
        </View>
        <View style={styles.texts}>
          <MetaLine
            animate={false}
            items={[
              <Txt key="name" size={16} lh={26} weight={700}>
                {name}
              </Txt>,
              ...(band?.split(' · ') ?? []).map((part) => (
                <Txt key={part} size={13} lh={26} color="fg2">
                  {part}
                </Txt>
              )),
            ]}
          />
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
  photo: { borderRadius: 14 },
  loader: { position: 'absolute', top: 12, start: 12, borderRadius: 14 },
  texts: { flex: 1, gap: 2 },
});
