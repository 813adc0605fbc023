import { ArrowRightIcon } from 'phosphor-react-native/src/icons/ArrowRight';
import { StyleSheet, View } from 'react-native';

import type { TodayItem } from '@/core/wire/points';
import { useI18n } from '@/i18n/use-i18n';
import { IconTile } from '@/ui/atoms/IconTile';
import { Icon } from '@/ui/Icon';
import { PressableScale } from '@/ui/PressableScale';
import { useTheme } from '@/ui/theme';
import { Txt } from '@/ui/Txt';
import { useLargeText } from '@/ui/use-large-text';

import { Card } from '../kit/Card';
import { leadTo } from '../lead-to';
import { pickOf } from './pick-of';

export function Suggestion({ item }: { item: TodayItem }) {
  const { c } = useTheme();
  const { t, num } = useI18n();
  const { icon, title, sub, path } = pickOf(item, t);
  const large = useLargeText();
  const { done, slot, points } = item;
  return (
    <Card testID={`three-${slot}`} style={styles.card}>
      {!large && (
        <IconTile size={44} set={done}>
          <Icon as={icon} size={22} color={done ? 'canvas' : 'fg'} weight={done ? 'fill' : 'regular'} />
        </IconTile>
      )}
      <View style={styles.text}>
        <Txt size={15} weight={600} color={done ? 'fg3' : 'fg'} style={done && styles.struck}>
          {title}
        </Txt>
        <Txt v="meta" color="fg3">
          {done ? t('j11b.three.done', { per: num(points) }) : sub}
        </Txt>
      </View>
      {done ? (
        <View
          accessible
          accessibilityRole="image"
          accessibilityLabel={t('j11b.three.doneLabel')}
          style={[styles.ring, { borderColor: c.verified }]}
        >
          <View style={[styles.dot, { backgroundColor: c.verified }]} />
        </View>
      ) : (
        <PressableScale
          accessibilityRole="link"
          accessibilityLabel={`${t('j11b.three.go')}: ${title}`}
          onPress={() => leadTo(path)}
          hitSlop={4}
          testID={`three-go-${slot}`}
          style={[styles.go, { backgroundColor: c.inkButton }]}
        >
          <Txt v="button36" color="onInkButton">
            {t('j11b.three.go')}
          </Txt>
          <Icon as={ArrowRightIcon} size={16} color="onInkButton" flipRtl />
        </PressableScale>
      )}
    </Card>
  );
}

const styles = StyleSheet.create({
  card: { flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: 74 },
  text: { flex: 1, gap: 2 },
  struck: { textDecorationLine: 'line-through' },
  ring: {
    width: 20,
    height: 20,
    borderRadius: 10,
    borderWidth: 1.6,
    alignItems: 'center',
    justifyContent: 'center',
  },
  dot: { width: 8, height: 8, borderRadius: 4 },
  go: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    minHeight: 36,
    paddingHorizontal: 14,
    borderRadius: 999,
  },
});
