import { router } from 'expo-router';
import { EyeSlashIcon } from 'phosphor-react-native/src/icons/EyeSlash';
import { StyleSheet, View } from 'react-native';

import type { InterestedInYouPerson } from '@/core/wire/insights';
import { jobLabel } from '@/i18n/labels';
import { listed } from '@/i18n/listed';
import { useI18n } from '@/i18n/use-i18n';
import { VerifiedBadge } from '@/ui/atoms/VerifiedBadge';
import { Icon } from '@/ui/Icon';
import { Photo } from '@/ui/Photo';
import { PressableScale } from '@/ui/PressableScale';
import { useTheme } from '@/ui/theme';
import { Txt } from '@/ui/Txt';

import { nameAge } from '../lines';

export const TILE = { height: 150, radius: 18 } as const;

export function PersonTile({ person }: { person: InterestedInYouPerson }) {
  const { c } = useTheme();
  const { t, lang } = useI18n();
  const frame = [styles.frame, { backgroundColor: c.well }];

  if (person.unavailable) {
    return (
      <View accessible testID="j7-insights-unavailable">
        <View style={frame}>
          <Icon as={EyeSlashIcon} size={22} color="fg3" />
          <Txt v="hint" color="fg2" align="center" style={styles.inside}>
            {t('j7.u.insights.unavailableTile')}
          </Txt>
        </View>
        <Txt v="meta" color="fg3">
          {t('j7.u.insights.unavailableNote')}
        </Txt>
      </View>
    );
  }

  const { id } = person;
  const title = nameAge(lang, person.firstName, person.age);
  const job = jobLabel(lang, person.job);
  return (
    <PressableScale
      accessibilityLabel={listed(lang, title, job)}
      onPress={() => router.navigate({ pathname: '/profile/insights/[id]', params: { id } })}
      testID={`j7-insights-person-${id}`}
    >
      <View style={frame}>
        <Photo uri={person.photoUrl} />
      </View>
      <View style={styles.name}>
        <Txt v="rowLabelStrong" numberOfLines={1} style={styles.shrinks}>
          {title}
        </Txt>
        {person.verified && <VerifiedBadge size={14} />}
      </View>
      {!!job && (
        <Txt v="meta" color="fg3" numberOfLines={1}>
          {job}
        </Txt>
      )}
    </PressableScale>
  );
}

const styles = StyleSheet.create({
  frame: {
    height: TILE.height,
    borderRadius: TILE.radius,
    marginBottom: 8,
    overflow: 'hidden',
    alignItems: 'center',
    justifyContent: 'center',
  },
  inside: { marginTop: 8, paddingHorizontal: 14 },
  name: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  shrinks: { flexShrink: 1 },
});
