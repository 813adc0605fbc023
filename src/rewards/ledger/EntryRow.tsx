import { StarIcon } from 'phosphor-react-native/src/icons/Star';
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';

import type { LedgerEntry, LedgerType } from '@/core/wire/points';
import { ltr } from '@/i18n/bidi';
import { listed } from '@/i18n/listed';
import { useI18n } from '@/i18n/use-i18n';
import { IconTile } from '@/ui/atoms/IconTile';
import { DG } from '@/ui/glyphs/glyphs';
import type { GlyphComponent } from '@/ui/Icon';
import { PressableScale } from '@/ui/PressableScale';
import { Txt } from '@/ui/Txt';
import { useLargeText } from '@/ui/use-large-text';

import { entryView } from './entry-view';
import type { LockIn } from './lock-in';

const ICONS: Record<LedgerType, GlyphComponent> = {
  EARN: DG.check,
  REFERRAL_REWARD: StarIcon,
  ADMIN_AWARD: DG.gift,
  CORRECTION: DG.refresh,
  EXPIRY: DG.clock,
};

interface EntryRowProps {
  entry: LedgerEntry;
  lockIn: LockIn;
  onOpen: (id: string) => void;
}

/** "Dec 25" stays on one line. */
const withWholeDate = (text: string): string => text.replace(/ (?=\d+\u2069?$)/, '\u00a0');

/** Kept from being drawn again with its list. */
export const EntryRow = memo(function EntryRow({ entry, lockIn, onOpen }: EntryRowProps) {
  const { lang } = useI18n();
  const large = useLargeText();
  const { title, sub, amount, balance, muted, struck } = entryView(entry, lang, lockIn);
  return (
    <PressableScale
      accessibilityLabel={listed(lang, title, sub, amount, balance)}
      onPress={() => onOpen(entry.id)}
      testID={`entry-${entry.id}`}
      style={styles.row}
    >
      {!large && <IconTile icon={ICONS[entry.type]} />}
      <View style={styles.text}>
        <Txt v="rowLabelStrong" color={muted ? 'fg2' : 'fg'}>
          {title}
        </Txt>
        <Txt v="meta" color="fg3">
          {withWholeDate(sub)}
        </Txt>
      </View>
      <View style={styles.amounts}>
        <Txt
          size={15}
          weight={800}
          tabular
          align="end"
          color={muted ? 'fg3' : 'fg'}
          style={struck && styles.struck}
        >
          {ltr(amount)}
        </Txt>
        <Txt v="meta" color="fg3" align="end">
          {balance}
        </Txt>
      </View>
    </PressableScale>
  );
});

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: 68, paddingVertical: 8 },
  text: { flex: 1, gap: 2 },
  amounts: { maxWidth: '42%', gap: 2 },
  struck: { textDecorationLine: 'line-through' },
});
