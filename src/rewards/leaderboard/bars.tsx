import { StyleSheet, useWindowDimensions, View } from 'react-native';

import type { LeaderboardMe } from '@/core/wire/leaderboard';
import { ltr } from '@/i18n/bidi';
import { listed } from '@/i18n/listed';
import { useI18n } from '@/i18n/use-i18n';
import { Button } from '@/ui/controls/Button';
import { Dg } from '@/ui/glyphs/glyphs';
import { RowChevron } from '@/ui/glyphs/small-glyphs';
import { PressableScale } from '@/ui/PressableScale';
import { typeRules, useTheme } from '@/ui/theme';
import { Txt } from '@/ui/Txt';
import { useLargeText } from '@/ui/use-large-text';

/** In a lower window, as its texts count it, the strip's second line would leave the board no row in sight. */
const ROOM_FOR_TWO_LINES = 700;

interface LifetimeStripProps {
  available: number;
  lifetime: number;
  onPress: () => void;
}

/** The member's own points, which have nothing to do with the board. */
export function LifetimeStrip({ available, lifetime, onPress }: LifetimeStripProps) {
  const { c } = useTheme();
  const { t, num } = useI18n();
  const { height, fontScale } = useWindowDimensions();
  const roomy = height / fontScale >= ROOM_FOR_TWO_LINES;
  const line = t('j11b.lb.strip', { available: num(available), lifetime: num(lifetime) });
  return (
    <PressableScale
      accessibilityRole="link"
      accessibilityLabel={line}
      onPress={onPress}
      testID="board-strip"
      style={[styles.strip, roomy && styles.roomy, { borderColor: c.edge }]}
    >
      <Dg name="gift" size={20} />
      <View style={styles.fill}>
        <Txt size={13} lh={20} weight={700} tabular>
          {line}
        </Txt>
        {roomy && (
          <Txt size={12} lh={18} color="fg2">
            {t('j11b.lb.strip.sub')}
          </Txt>
        )}
      </View>
      <RowChevron size={16} />
    </PressableScale>
  );
}

const LISTED = 50;

/** The bars stay in place while the board scrolls: larger texts would leave it no room. */
const tight = { maxFontSizeMultiplier: typeRules.tightScale };

/** Where the member stands. */
export function MeBar({ me, nickname }: { me: LeaderboardMe; nickname: string }) {
  const { c } = useTheme();
  const { t, lang, num } = useI18n();
  const { points, place, gapToNext, nextPlace, pointsTo50 } = me;
  const outside = me.outsideTop50 === true;

  const badge = outside
    ? t('j11b.lb.me.out', { place: num(LISTED) })
    : place
      ? t('j11b.lb.me.badge', { place: num(place) })
      : '—';
  const [gap, goal] = outside ? [pointsTo50, LISTED] : [gapToNext, nextPlace];
  const sub =
    typeof gap === 'number' && typeof goal === 'number'
      ? t('j11b.lb.me.sub', { gap: num(gap), place: num(goal) })
      : t('j11b.lb.me.subTop');
  const name = t('j11b.lb.you', { name: nickname });

  return (
    <View
      accessible
      accessibilityLabel={listed(lang, badge, name, sub, num(points))}
      testID="board-me"
      style={[styles.bar, { backgroundColor: c.inkButton }]}
    >
      <Txt size={22} weight={900} tabular color="onInkButton" {...tight}>
        {ltr(badge)}
      </Txt>
      <View style={styles.fill}>
        <Txt size={14.5} lh={22} weight={700} numberOfLines={1} color="onInkButton" {...tight}>
          {name}
        </Txt>
        <Txt size={12} lh={18} color="onInkButton" style={styles.soft} {...tight}>
          {sub}
        </Txt>
      </View>
      <Txt size={16} weight={900} tabular color="onInkButton" {...tight}>
        {num(points)}
      </Txt>
    </View>
  );
}

export function NotJoinedBar({ onJoin }: { onJoin: () => void }) {
  const { c } = useTheme();
  const { t } = useI18n();
  const stacked = useLargeText(1);
  return (
    <View
      style={[
        styles.bar,
        styles.edged,
        { backgroundColor: c.raised, borderColor: c.edge },
        stacked && styles.stacked,
      ]}
    >
      <Txt size={13} lh={21} color="fg2" {...tight} style={!stacked && styles.fill}>
        {t('j11b.lb.notJoined')}
      </Txt>
      <Button kind="ink" size={44} label={t('j11b.lb.joinCta')} onPress={onJoin} testID="board-join" />
    </View>
  );
}

const styles = StyleSheet.create({
  strip: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    minHeight: 44,
    paddingVertical: 4,
    paddingHorizontal: 14,
    borderWidth: 1,
    borderRadius: 16,
  },
  roomy: { minHeight: 56, paddingVertical: 8 },
  fill: { flex: 1 },
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    minHeight: 62,
    paddingVertical: 10,
    paddingHorizontal: 14,
    borderRadius: 18,
  },
  edged: { borderWidth: 1 },
  stacked: { flexDirection: 'column', gap: 8 },
  soft: { opacity: 0.8 },
});
