import { memo, useRef, useState } from 'react';
import { Platform, Pressable, ScrollView, StyleSheet, View, type ViewStyle } from 'react-native';
import { ArrowsDownUpIcon } from 'phosphor-react-native/src/icons/ArrowsDownUp';

import { useI18n } from '@/i18n/use-i18n';
import { useScrollRest } from '@/platform/view/use-scroll-rest';
import { feedback } from '@/ui/feedback';
import { Icon } from '@/ui/Icon';
import { SheetKeepsOut } from '@/ui/overlay/Sheet';
import { useTheme } from '@/ui/theme';
import { Txt } from '@/ui/Txt';

const ROW = 32;
const HEIGHT = 162;
/** Space above the first row and below the last one: the year in the band is the picked one. */
const AROUND = 64;

interface YearWheelProps {
  first: number;
  last: number;
  /** In the band at first, without being picked. */
  start: number;
  value: number | null;
  onChange: (year: number) => void;
}

export function YearWheel({ first, last, start, value, onChange }: YearWheelProps) {
  const { c } = useTheme();
  const { t, digits } = useI18n();
  const list = useRef<ScrollView>(null);
  const [index, setIndex] = useState((value ?? start) - first);

  const years = Array.from({ length: last - first + 1 }, (_, i) => first + i);
  const rowAt = (y: number) => Math.min(years.length - 1, Math.max(0, Math.round(y / ROW)));
  const scrollTo = (row: number, animated: boolean) => list.current?.scrollTo({ y: row * ROW, animated });

  const pick = (row: number) => {
    setIndex(row);
    if (years[row] === value) return;
    feedback('select');
    onChange(years[row]);
  };
  const turnTo = (row: number) => {
    const there = Math.min(years.length - 1, Math.max(0, row));
    pick(there);
    scrollTo(there, true);
  };
  const rest = useScrollRest(list, (y) => pick(rowAt(y)));

  const picked = value !== null;
  return (
    <View
      accessible
      accessibilityRole="adjustable"
      accessibilityLabel={t('j2.dob.year')}
      aria-valuetext={picked ? digits(value) : t('j2.dob.scrollYear')}
      accessibilityActions={[{ name: 'increment' }, { name: 'decrement' }]}
      onAccessibilityAction={({ nativeEvent }) =>
        turnTo(index + (nativeEvent.actionName === 'increment' ? 1 : -1))
      }
      testID="dob-year"
      style={[styles.wheel, { borderColor: c.edge }]}
    >
      {picked && <View style={[styles.band, { backgroundColor: c.fill }]} />}
      <SheetKeepsOut>
        <ScrollView
          {...rest}
          ref={list}
          aria-hidden
          importantForAccessibility="no-hide-descendants"
          nestedScrollEnabled
          showsVerticalScrollIndicator={false}
          snapToInterval={ROW}
          decelerationRate="fast"
          scrollEventThrottle={16}
          onScroll={({ nativeEvent }) => setIndex(rowAt(nativeEvent.contentOffset.y))}
          onLayout={() => scrollTo(index, false)}
          style={[styles.list, snap.list]}
          contentContainerStyle={{ paddingVertical: AROUND, opacity: picked ? 1 : 0 }}
        >
          {years.map((year, row) => (
            <Year
              key={year}
              label={digits(year)}
              far={Math.min(2, Math.abs(row - index))}
              row={row}
              onPress={turnTo}
            />
          ))}
        </ScrollView>
      </SheetKeepsOut>
      {!picked && (
        <View style={styles.hint}>
          <Icon as={ArrowsDownUpIcon} size={18} color="fg3" />
          <Txt size={14} lh={22} color="fg3">
            {t('j2.dob.scrollYear')}
          </Txt>
        </View>
      )}
    </View>
  );
}

interface YearProps {
  label: string;
  /** Rows from the band, up to 2. */
  far: number;
  row: number;
  onPress: (row: number) => void;
}

const FADED = [1, 0.45, 0.25];

/** Of the many rows only those near the band change while the wheel turns. */
const Year = memo(function Year({ label, far, row, onPress }: YearProps) {
  return (
    <Pressable
      onPress={() => onPress(row)}
      focusable={false}
      style={[styles.year, snap.row, { opacity: FADED[far] }]}
    >
      <Txt size={far ? 14 : 17} lh={24} weight={far ? 400 : 700} align="center">
        {label}
      </Txt>
    </Pressable>
  );
});

// The browser doesn't know snapToInterval.
const snap = {
  list: Platform.OS === 'web' && ({ scrollSnapType: 'y mandatory', scrollPaddingTop: AROUND } as ViewStyle),
  row: Platform.OS === 'web' && ({ scrollSnapAlign: 'start' } as ViewStyle),
};

const styles = StyleSheet.create({
  wheel: { height: HEIGHT, borderWidth: 1, borderRadius: 16, overflow: 'hidden' },
  list: { flex: 1 },
  band: {
    position: 'absolute',
    top: AROUND,
    start: 12,
    end: 12,
    height: ROW,
    borderRadius: 10,
  },
  year: { height: ROW, justifyContent: 'center' },
  hint: {
    ...StyleSheet.absoluteFill,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    pointerEvents: 'none',
  },
});
