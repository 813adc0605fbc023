import { useState } from 'react';
import { StyleSheet, View, type LayoutChangeEvent } from 'react-native';

import type { PublicAbout } from '@/core/wire/discover';
import { useI18n } from '@/i18n/use-i18n';
import { ValuePill } from '@/ui/atoms/ValuePill';
import { PressableScale, touchSlop } from '@/ui/PressableScale';
import { Txt } from '@/ui/Txt';

import { CHIP_GAP, fitInLines } from './fit-in-lines';
import { publicIcon } from './icons';
import { publicChips, type AboutChip } from './value-texts';

const CHIP_HEIGHT = 32;

interface AboutChipsProps {
  about: PublicAbout | null;
  /** A card shows the everyday facts, in two lines until the member asks for more. */
  variant: 'card' | 'details';
}

/** Another person's facts. */
export function AboutChips({ about, variant }: AboutChipsProps) {
  const { t, lang } = useI18n();
  const [expanded, setExpanded] = useState(false);
  const chips = about ? publicChips(lang, about, variant) : [];
  if (!chips.length) return null;
  return (
    <View
      accessibilityLabel={t('about.pub.title')}
      // TalkBack would read the label in place of the chips.
      importantForAccessibility="no"
      testID={`about-chips-${variant}`}
      style={styles.block}
    >
      <Txt v="caption" color="fg3">
        {t('about.pub.title')}
      </Txt>
      {variant === 'card' && !expanded ? (
        // Those left out aren't drawn, so other words are measured from the start.
        <TwoLines key={chips.map(({ text }) => text).join()} chips={chips} onMore={() => setExpanded(true)} />
      ) : (
        <View style={styles.wrap}>{chips.map(pillOf)}</View>
      )}
    </View>
  );
}

const pillOf = (chip: AboutChip) => (
  <ValuePill key={chip.key} kind="soft" icon={publicIcon(chip)} label={chip.text} />
);

type Measured = AboutChip['key'] | 'row' | 'more';

function TwoLines({ chips, onMore }: { chips: AboutChip[]; onMore: () => void }) {
  const { t } = useI18n();
  const [widths, setWidths] = useState<Partial<Record<Measured, number>>>({});
  const measure = (what: Measured) => (event: LayoutChangeEvent) => {
    const { width } = event.nativeEvent.layout;
    // A covered screen measures nothing in a browser.
    if (width) setWidths((known) => ({ ...known, [what]: width }));
  };

  const { row = 0, more = 0 } = widths;
  const chipWidths = chips.map((chip) => widths[chip.key] ?? 0);
  const ready = [row, more, ...chipWidths].every(Boolean);
  const count = ready ? fitInLines(chipWidths, row, more) : chips.length;
  const leftOut = chips.length - count;

  return (
    <View onLayout={measure('row')} style={[styles.wrap, !ready && styles.unmeasured]}>
      {chips.slice(0, count).map((chip) => (
        <View key={chip.key} onLayout={measure(chip.key)} style={styles.chip}>
          {pillOf(chip)}
        </View>
      ))}
      {!ready && (
        <View aria-hidden onLayout={measure('more')} style={styles.aside}>
          <MoreLabel count={chips.length} />
        </View>
      )}
      {leftOut > 0 && (
        <PressableScale
          accessibilityLabel={t('about.pub.more', { n: leftOut })}
          accessibilityState={{ expanded: false }}
          hitSlop={touchSlop(CHIP_HEIGHT)}
          onPress={onMore}
          testID="about-chips-more"
        >
          <MoreLabel count={leftOut} />
        </PressableScale>
      )}
    </View>
  );
}

function MoreLabel({ count }: { count: number }) {
  const { t } = useI18n();
  return (
    <Txt size={12.5} lh={CHIP_HEIGHT} weight={700} style={styles.more}>
      {t('about.pub.more', { n: count })}
    </Txt>
  );
}

const styles = StyleSheet.create({
  block: { gap: 6 },
  wrap: { flexDirection: 'row', flexWrap: 'wrap', gap: CHIP_GAP },
  // No taller than it will be, so that the card doesn't jump.
  unmeasured: { opacity: 0, maxHeight: 2 * CHIP_HEIGHT + CHIP_GAP, overflow: 'hidden' },
  aside: { position: 'absolute' },
  chip: { maxWidth: '100%' },
  more: { paddingHorizontal: 6 },
});
