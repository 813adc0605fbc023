import { BuildingsIcon } from 'phosphor-react-native/src/icons/Buildings';
import { CalendarBlankIcon } from 'phosphor-react-native/src/icons/CalendarBlank';
import type { ReactElement } from 'react';
import { StyleSheet, View, type ViewStyle } from 'react-native';
import Animated from 'react-native-reanimated';

import type { ProfileCard } from '@/core/wire/discover';
import { NO_PET } from '@/core/wire/profile-options';
import { monthName, useLabels } from '@/i18n/labels';
import { useI18n } from '@/i18n/use-i18n';
import { PETS } from '@/profile-setup/options';
import { StatusPill } from '@/ui/atoms/StatusPill';
import { D, fadeIn, stagger, useRm } from '@/ui/motion';
import { Txt } from '@/ui/Txt';

import { MetaItem } from './BandLine';

const DOT_ROOM = 19;

/** Work, birth month, relationship and pets, as far as the person tells them. */
export function MetaRow({ card, animate }: { card: ProfileCard; animate: boolean }) {
  const { t } = useI18n();
  const labels = useLabels();

  const job = labels.job(card.job);
  const month = monthName(card);
  const relationship = card.relationship !== 'undisclosed' && labels.relationship(card.relationship);
  const pets = card.pets.map((key) => {
    const icon = PETS.find((pet) => pet.key === key)?.icon;
    const label = !NO_PET.has(key) && labels.pet(key);
    return icon && label ? <MetaItem key={key} icon={icon} label={label} /> : null;
  });
  const items = [
    job ? <MetaItem key="job" icon={BuildingsIcon} label={job} /> : null,
    month ? <MetaItem key="born" icon={CalendarBlankIcon} label={t('j4.card.born', { month })} /> : null,
    relationship ? (
      <StatusPill key="relationship" kind="status" label={relationship} style={styles.pill} />
    ) : null,
    ...pets,
  ];
  return <MetaLine items={items} animate={animate} style={styles.spaced} />;
}

interface MetaLineProps {
  /** Each with a key. */
  items: (ReactElement | null)[];
  animate: boolean;
  style?: ViewStyle;
}

/** Short facts with a dot between them. */
export function MetaLine({ items, animate, style }: MetaLineProps) {
  const rm = useRm();
  const told = items.filter((item) => item !== null);
  if (!told.length) return null;

  return (
    <View style={[styles.clip, style]}>
      <View style={styles.row}>
        {told.map((item, i) => (
          <View key={item.key} style={styles.item}>
            <Txt aria-hidden size={13} lh={20.8} color="placeholder" align="center" style={styles.dot}>
              ·
            </Txt>
            <Animated.View
              entering={animate ? fadeIn(rm, { delay: D.glance + stagger(i) }) : undefined}
              style={styles.shrinks}
            >
              {item}
            </Animated.View>
          </View>
        ))}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  // Every fact has a dot before it, and that of a line's first falls outside.
  clip: { overflow: 'hidden' },
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', rowGap: 4, marginStart: -DOT_ROOM },
  item: { flexDirection: 'row', alignItems: 'center', maxWidth: '100%' },
  dot: { width: DOT_ROOM },
  shrinks: { flexShrink: 1 },
  spaced: { marginTop: 8 },
  pill: { gap: 6 },
});
