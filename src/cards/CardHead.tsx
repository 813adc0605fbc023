import { useState, type Ref } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';

import type { ProfileCard } from '@/core/wire/discover';
import { useI18n } from '@/i18n/use-i18n';
import { VerifiedBadge } from '@/ui/atoms/VerifiedBadge';
import { IconButton } from '@/ui/controls/IconButton';
import { DG } from '@/ui/glyphs/glyphs';
import { touchSlop } from '@/ui/PressableScale';
import { typeRules } from '@/ui/theme';
import { Txt } from '@/ui/Txt';

import { BandLine } from './BandLine';
import { MetaRow } from './MetaRow';
import { BirthdayPill, FocusPill } from './play/pills';
import { nameLook } from './name-look';
import { useCardLines } from './use-card-lines';

const NAME_HEIGHT = 38;

interface CardHeadProps {
  card: ProfileCard;
  band?: string | null;
  onReport?: () => void;
  onName?: () => void;
  /** Counts only when the head is first drawn. */
  animate?: boolean;
  /** Without it the facts stand elsewhere on the card. */
  showMeta?: boolean;
  /** Receives the name with its badge and pills. */
  nameRef?: Ref<View>;
}

export function CardHead({ card, band, onReport, onName, animate, showMeta = true, nameRef }: CardHeadProps) {
  const { t } = useI18n();
  const { name, goal } = useCardLines(card);

  return (
    <View>
      <View style={styles.top}>
        <View ref={nameRef} collapsable={false} style={styles.group}>
          <View style={styles.name}>
            {onName ? (
              <Pressable
                accessibilityRole="button"
                onPress={onName}
                hitSlop={touchSlop(NAME_HEIGHT)}
                style={styles.shrinks}
              >
                <Txt {...nameLook(card, 24)} testID="card-name">
                  {name}
                </Txt>
              </Pressable>
            ) : (
              <Txt
                {...nameLook(card, 24)}
                testID="card-name"
                accessibilityRole="header"
                style={styles.shrinks}
              >
                {name}
              </Txt>
            )}
            {card.verified && <VerifiedBadge />}
          </View>
          {card.focus && <FocusPill />}
          {card.birthdayToday && <BirthdayPill />}
        </View>
        {onReport && (
          <IconButton
            icon={DG.report}
            label={t('j4.card.report')}
            onPress={onReport}
            hang="end"
            testID="card-report"
          />
        )}
      </View>
      {goal && (
        <Txt size={14} lh={22} maxFontSizeMultiplier={typeRules.tightScale} style={styles.goal}>
          {goal}
        </Txt>
      )}
      {showMeta && <CardFacts card={card} band={band} animate={animate} />}
    </View>
  );
}

/** How far away the person is, what they do, and what the two have in common. */
export function CardFacts({ card, band, animate }: Pick<CardHeadProps, 'card' | 'band' | 'animate'>) {
  const { both } = useCardLines(card);
  const [fades] = useState(animate ?? true);
  return (
    <View>
      {!!band && <BandLine text={band} />}
      <MetaRow card={card} animate={fades} />
      {both && (
        <Txt size={12.5} lh={20} color="fg2" style={styles.both}>
          {both}
        </Txt>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  top: { flexDirection: 'row', alignItems: 'flex-start', justifyContent: 'space-between' },
  // The pills go to a second line before they would cut the name.
  group: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 8, flexShrink: 1 },
  name: { flexDirection: 'row', alignItems: 'center', gap: 8, maxWidth: '100%', minHeight: 44 },
  shrinks: { flexShrink: 1 },
  goal: { marginTop: 2 },
  both: { marginTop: 8 },
});
