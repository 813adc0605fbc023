import { useDeferredValue, useEffect, useEffectEvent, useRef, useState } from 'react';
import { Pressable, StyleSheet, View, type ScrollViewProps, type VirtualizedList } from 'react-native';

import { BIRTH_COUNTRY_UNDISCLOSED } from '@/core/wire/birth-countries';
import type { Lang, TextKey } from '@/i18n/translate';
import { useI18n } from '@/i18n/use-i18n';
import { VirtualList } from '@/platform/view/virtual-list';
import { GrabberRow } from '@/ui/controls/GrabberRow';
import { feedback } from '@/ui/feedback';
import { SearchField } from '@/ui/fields/SearchField';
import { SMALL_BATCHES } from '@/ui/lists/batches';
import { Sheet, SheetScrollView } from '@/ui/overlay/Sheet';
import { pressAtOnce } from '@/ui/PressableScale';
import { GroupLabel } from '@/ui/rows/GroupLabel';
import { typeRules, useTheme } from '@/ui/theme';
import { Txt } from '@/ui/Txt';
import { useKeyboardHeight } from '@/ui/use-keyboard-height';

import { COMMON, countryName, HOME, otherCountries, searchCountries } from './countries';
import { CountryIcon } from './CountryIcon';
import { PreferNot } from './pickers/kit';

interface CountrySheetProps {
  open: boolean;
  /** The member dismissed the sheet; a pick doesn't close it. */
  onClose: () => void;
  selected: readonly string[];
  onPick: (code: string) => void;
  title?: TextKey;
  allowUndisclosed?: boolean;
}

export function CountrySheet({
  open,
  onClose,
  selected,
  onPick,
  title = 'about.country.q',
  allowUndisclosed = true,
}: CountrySheetProps) {
  const { t } = useI18n();
  const [query, setQuery] = useState('');
  const typing = useKeyboardHeight() > 0;

  const report = (code: string) => {
    onPick(code);
    setQuery('');
  };
  const pick = (code: string) => {
    feedback('select');
    report(code);
  };
  const pickBest = (typed: string) => {
    const [best] = searchCountries(typed);
    if (best) pick(best.code);
  };

  return (
    <Sheet
      open={open}
      onClose={onClose}
      label={t(title)}
      top={64}
      padding={{ top: 10, side: 16 }}
      contentStyle={{ gap: 8 }}
      testID="about-country-sheet"
    >
      <GrabberRow />
      <Txt v="sheetTitle" accessibilityRole="header">
        {t(title)}
      </Txt>
      <SearchField
        inSheet
        value={query}
        onChangeText={setQuery}
        placeholder={t('about.country.search')}
        returnKeyType="done"
        onSubmit={pickBest}
        testID="about-country-search"
      />
      <ListWhenThereIsTime query={query} selected={selected} onPick={pick} />
      {/* Above the keyboard a small phone has room for the hits or for this. */}
      {allowUndisclosed && !typing && (
        <>
          <PreferNot
            selected={selected.includes(BIRTH_COUNTRY_UNDISCLOSED)}
            onPress={() => report(BIRTH_COUNTRY_UNDISCLOSED)}
            testID="about-country-undisclosed"
          />
          <Txt v="hint" color="fg3" align="center">
            {t('about.country.note')}
          </Txt>
        </>
      )}
    </Sheet>
  );
}

/** Country codes, with the keys of the two headings between them. */
const wholeList = (lang: Lang) => [
  HOME,
  'about.country.common',
  ...COMMON,
  'about.country.all',
  ...otherCountries(lang).map(({ code }) => code),
];

/** Rows and headings are of one height, so that the list has nothing to measure. */
const ROW = 52;
const placeOf = (_: unknown, index: number) => ({ index, length: ROW, offset: index * ROW });

const scrollInSheet = (props: ScrollViewProps) => <SheetScrollView {...props} />;

interface CountryListProps extends Pick<CountrySheetProps, 'selected' | 'onPick'> {
  query: string;
}

/** Neither the sheet's opening nor a typed letter waits for the rows. */
function ListWhenThereIsTime({ query, selected, onPick }: CountryListProps) {
  const shown = useDeferredValue<string | null>(query, null);
  return (
    <View style={styles.fill}>
      {shown !== null && <CountryList query={shown} selected={selected} onPick={onPick} />}
    </View>
  );
}

function CountryList({ query, selected, onPick }: CountryListProps) {
  const { t, lang } = useI18n();
  const hits = query.trim() ? searchCountries(query).map(({ code }) => code) : null;
  const list = useRef<VirtualizedList<string>>(null);
  const [scrolled, setScrolled] = useState(false);
  // The best hit is at the top, however far the list was scrolled.
  const best = hits?.[0];
  const toTop = useEffectEvent(() => {
    if (scrolled) list.current?.scrollToOffset({ offset: 0, animated: false });
  });
  useEffect(() => toTop(), [best]);

  return (
    <VirtualList<string>
      ref={list}
      data={hits ?? wholeList(lang)}
      getItem={(items: string[], index) => items[index] ?? ''}
      getItemCount={(items: string[]) => items.length}
      getItemLayout={placeOf}
      keyExtractor={(item) => item}
      renderItem={({ item }) =>
        item === 'about.country.common' || item === 'about.country.all' ? (
          <View style={styles.heading}>
            <GroupLabel>{t(item)}</GroupLabel>
          </View>
        ) : (
          <CountryRow code={item} marked={selected.includes(item) || item === hits?.[0]} onPick={onPick} />
        )
      }
      ListEmptyComponent={
        <Txt color="fg2" align="center" aria-live="polite" style={styles.none}>
          {t('about.country.none')}
        </Txt>
      }
      renderScrollComponent={scrollInSheet}
      keyboardShouldPersistTaps="handled"
      initialNumToRender={16}
      {...SMALL_BATCHES}
      // At rest the rows out of sight can wait; a hard fling must not outrun them.
      maxToRenderPerBatch={scrolled ? 6 : 2}
      onScroll={({ nativeEvent }) => setScrolled(nativeEvent.contentOffset.y > 0)}
      windowSize={7}
      style={styles.fill}
      testID="about-country-list"
    />
  );
}

function CountryRow({
  code,
  marked,
  onPick,
}: {
  code: string;
  marked: boolean;
  onPick: (code: string) => void;
}) {
  const { c } = useTheme();
  const { lang } = useI18n();
  const name = countryName(code, lang);
  return (
    // Lit, not shrunk, while pressed: an animation for each of these rows makes the list late.
    <Pressable
      {...pressAtOnce}
      accessibilityRole="radio"
      accessibilityLabel={name}
      aria-checked={marked}
      onPress={() => onPick(code)}
      testID={`about-country-${code}`}
      style={({ pressed }) => [styles.row, (marked || pressed) && { backgroundColor: c.fill }]}
    >
      <CountryIcon code={code} />
      <Txt
        v={marked ? 'rowLabelStrong' : 'rowLabel'}
        numberOfLines={1}
        maxFontSizeMultiplier={typeRules.cellScale}
        style={styles.fill}
      >
        {name}
      </Txt>
      {marked && <View style={[styles.dot, { backgroundColor: c.fg }]} />}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  heading: { height: ROW, justifyContent: 'flex-end', paddingBottom: 8, paddingHorizontal: 4 },
  none: { paddingVertical: 24 },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    height: ROW,
    paddingStart: 8,
    paddingEnd: 16,
    borderRadius: 14,
  },
  dot: { width: 8, height: 8, borderRadius: 4 },
});
