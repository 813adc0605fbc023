import { StyleSheet, View } from 'react-native';
import Animated from 'react-native-reanimated';

import type { DistanceBand } from '@/core/wire/common';
import type { NearbyPerson } from '@/core/wire/nearby';
import { jobLabel } from '@/i18n/labels';
import { listed } from '@/i18n/listed';
import { hasText } from '@/i18n/translate';
import { useI18n } from '@/i18n/use-i18n';
import { VerifiedBadge } from '@/ui/atoms/VerifiedBadge';
import { ArcLoader } from '@/ui/controls/loaders';
import { RowChevron } from '@/ui/glyphs/small-glyphs';
import { riseItem, useRm } from '@/ui/motion';
import { RoundPhoto } from '@/ui/Photo';
import { PressableScale } from '@/ui/PressableScale';
import { Txt } from '@/ui/Txt';

export function BandHeader({ band, city }: { band: DistanceBand; city: string }) {
  const { t } = useI18n();
  const key = band === 'same_city' ? 'j4.nearby.allOfCity' : `j4.band.${band}`;
  if (!hasText(key)) return null;
  return (
    <Txt size={13} lh={22} weight={700} color="fg2" accessibilityRole="header" style={styles.band}>
      {t(key, { city })}
    </Txt>
  );
}

interface PersonRowProps {
  person: NearbyPerson;
  index: number;
  /** They are about to open. */
  busy: boolean;
  onPress: () => void;
}

export function PersonRow({ person, index, busy, onPress }: PersonRowProps) {
  const { t, lang } = useI18n();
  const rm = useRm();
  const name = t('j4.card.nameAge', { name: person.firstName, age: person.age });
  const job = jobLabel(lang, person.job);
  return (
    <Animated.View entering={riseItem(rm, index)}>
      <PressableScale
        accessibilityRole="link"
        accessibilityLabel={listed(lang, name, job)}
        accessibilityState={{ busy }}
        onPress={onPress}
        testID={`nearby-person-${index}`}
        style={styles.row}
      >
        <RoundPhoto uri={person.photoUrl} size={44} />
        <View style={styles.texts}>
          <View style={styles.name}>
            <Txt size={16} lh={26} weight={700} numberOfLines={1} style={styles.shrinks}>
              {name}
            </Txt>
            {person.verified && <VerifiedBadge size={15} label={null} />}
          </View>
          {job && (
            <Txt size={13} lh={20} color="fg2" numberOfLines={1}>
              {job}
            </Txt>
          )}
        </View>
        {busy ? <ArcLoader size={16} /> : <RowChevron size={16} />}
      </PressableScale>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  band: { paddingTop: 12, paddingBottom: 2 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: 68 },
  texts: { flex: 1 },
  name: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  shrinks: { flexShrink: 1 },
});
