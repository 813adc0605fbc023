import { useRef, useState } from 'react';
import { StyleSheet, type ScrollView } from 'react-native';

import { useI18n } from '@/i18n/use-i18n';
import { Button } from '@/ui/controls/Button';
import { SheetTop } from '@/ui/controls/headers';
import { Sheet, SheetScrollView } from '@/ui/overlay/Sheet';
import { Txt } from '@/ui/Txt';

import {
  ageOf,
  daysToShow,
  isComplete,
  settle,
  yearRange,
  type BirthDate,
  type BirthDatePick,
} from './birth-date';
import { DayGrid } from './DayGrid';
import { MonthGrid, monthNames } from './MonthGrid';
import { YearWheel } from './YearWheel';

interface BirthDateSheetProps {
  open: boolean;
  /** What the sheet opens with. */
  value: BirthDatePick;
  onClose: () => void;
  onDone: (date: BirthDate) => void;
}

export function BirthDateSheet({ open, onClose, ...picker }: BirthDateSheetProps) {
  const { t } = useI18n();
  return (
    <Sheet open={open} onClose={onClose} label={t('j1.reg.dob.label')} testID="birth-date-sheet">
      <Picker {...picker} />
    </Sheet>
  );
}

/** Month, day and year, in any order. */
function Picker({ value, onDone }: Pick<BirthDateSheetProps, 'value' | 'onDone'>) {
  const { t, lang } = useI18n();
  const [pick, setPick] = useState(value);
  const scroller = useRef<ScrollView>(null);
  const change = (part: Partial<BirthDatePick>) => {
    const next = settle(lang, { ...pick, ...part });
    setPick(next);
    // On a small phone the years are out of sight.
    if (next.month && next.day && !next.year) scroller.current?.scrollToEnd();
  };
  return (
    <>
      <SheetTop title={t('j1.reg.dob.label')} />
      <SheetScrollView ref={scroller} style={styles.scroller} contentContainerStyle={styles.parts}>
        <MonthGrid value={pick.month} onChange={(month) => change({ month })} />
        <DayGrid
          count={daysToShow(lang, pick.month, pick.year)}
          value={pick.day}
          onChange={(day) => change({ day })}
          monthName={pick.month === null ? undefined : monthNames[lang][pick.month - 1]}
        />
        <YearWheel {...yearRange(lang)} value={pick.year} onChange={(year) => change({ year })} />
      </SheetScrollView>
      <Txt size={13} lh={20} color="fg2" aria-live="polite" testID="birth-date-age" style={styles.age}>
        {isComplete(pick) ? t('j1.reg.dob.age', { age: ageOf(lang, pick) }) : t('j1.reg.dob.helper')}
      </Txt>
      <Button
        kind="ink"
        label={t('common.ok')}
        disabled={!isComplete(pick)}
        onPress={() => isComplete(pick) && onDone(pick)}
        testID="birth-date-done"
      />
    </>
  );
}

const styles = StyleSheet.create({
  scroller: { maxHeight: 560, flexShrink: 1 },
  parts: { gap: 14 },
  // Two lines: the sheet keeps its height when the age takes the place of the longer text.
  age: { minHeight: 40, flexShrink: 0, textAlignVertical: 'top' },
});
