import type { UseQueryResult } from '@tanstack/react-query';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated from 'react-native-reanimated';

import type { NearbySpot, SpotPerson } from '@/core/wire/nearby';
import { nameIn } from '@/i18n/labels';
import { useI18n } from '@/i18n/use-i18n';
import { PLACE_ICON, placeKind } from '@/profile-setup/options';
import { firstLoadState } from '@/shell/first-load';
import { SkeletonBox, SkeletonGroup } from '@/ui/accents/skeletons';
import { IconTile } from '@/ui/atoms/IconTile';
import { Button } from '@/ui/controls/Button';
import { IconButton } from '@/ui/controls/IconButton';
import { DG } from '@/ui/glyphs/glyphs';
import { labelled } from '@/ui/labelled';
import { riseItem, useRm } from '@/ui/motion';
import { RoundPhoto } from '@/ui/Photo';
import { Txt } from '@/ui/Txt';

import { SheetError } from './sheet-states';
import { useSeeInDiscover } from './use-see-in-discover';

const FACES = 5;

interface SpotHeadProps {
  spot: Pick<NearbySpot, 'kind' | 'nameFa' | 'nameEn' | 'areaFa' | 'areaEn'>;
  onClose: () => void;
}

export function SpotHead({ spot, onClose }: SpotHeadProps) {
  const { t, lang } = useI18n();
  const known = placeKind(spot.kind);
  const kind = t(`j4.nearby.kind.${known}`);
  const area = (lang === 'en' && spot.areaEn) || spot.areaFa;
  return (
    <View style={styles.head}>
      <IconTile icon={PLACE_ICON[known]} size={60} />
      <View style={styles.title}>
        <Txt v="sheetTitle" accessibilityRole="header" numberOfLines={2}>
          {nameIn(lang, spot)}
        </Txt>
        <Txt size={13} lh={20} color="fg2">
          {area ? t('j4.nearby.spotLine', { kind, area }) : kind}
        </Txt>
      </View>
      <IconButton
        icon={DG.close}
        variant="fill"
        size={36}
        glyph={16}
        label={t('common.close')}
        onPress={onClose}
        testID="nearby-spot-close"
        style={styles.close}
      />
    </View>
  );
}

interface SpotBodyProps {
  id: number;
  people: UseQueryResult<SpotPerson[]>;
  /** Stands in for people who may not be opened today. */
  limit: ReactNode;
  /** An opening was told of it. */
  onLimit: (resetsAt: string) => void;
}

export function SpotBody({ id, people, limit, onLimit }: SpotBodyProps) {
  const { t } = useI18n();
  const state = firstLoadState(people);
  const { busy, see } = useSeeInDiscover(id, onLimit);
  return (
    <View testID="nearby-spot" style={styles.body}>
      {limit ? (
        limit
      ) : state === 'loading' ? (
        <SkeletonGroup>
          <SkeletonBox width="80%" height={14} radius={7} />
        </SkeletonGroup>
      ) : !people.data ? (
        <SheetError onRetry={() => void people.refetch()} />
      ) : people.data.length ? (
        <People faces={people.data} busy={busy} onSee={see} />
      ) : (
        <Txt testID="nearby-spot-nobody">{t('j4.nearby.spotNobody')}</Txt>
      )}
      <Txt v="hint" color="fg3" align="center">
        {t('j4.nearby.spotFooter')}
      </Txt>
    </View>
  );
}

interface PeopleProps {
  faces: readonly SpotPerson[];
  busy: boolean;
  onSee: () => void;
}

function People({ faces, busy, onSee }: PeopleProps) {
  const { t } = useI18n();
  const rm = useRm();
  return (
    <>
      <Txt>{t('j4.nearby.spotPeople')}</Txt>
      <View style={styles.faces}>
        {faces.slice(0, FACES).map(({ id, firstName, photoUrl }, index) => (
          <Animated.View key={id} entering={riseItem(rm, index)} {...labelled('image', firstName)}>
            <RoundPhoto uri={photoUrl} size={40} />
          </Animated.View>
        ))}
      </View>
      <Button
        kind="ink"
        label={t('j4.nearby.seeInDiscover')}
        loading={busy}
        onPress={onSee}
        testID="nearby-see-in-discover"
      />
    </>
  );
}

const styles = StyleSheet.create({
  head: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  title: { flex: 1, gap: 2 },
  close: { alignSelf: 'flex-start' },
  body: { gap: 14 },
  faces: { flexDirection: 'row', gap: 8 },
});
