import { ScrollView, StyleSheet, View } from 'react-native';

import type { CalendarMonth } from '@/core/wire/common';
import type { JobKey } from '@/core/wire/profile-options';
import { GREGORIAN_MONTHS_EN_SHORT, JALALI_MONTHS_FA } from '@/i18n/dates';
import { useI18n } from '@/i18n/use-i18n';
import { JOBS } from '@/profile-setup/options';
import { feedback } from '@/ui/feedback';
import { IconSelect, type GlyphComponent } from '@/ui/Icon';
import { flatLook } from '@/ui/looks';
import { PressableScale } from '@/ui/PressableScale';
import { typeRules, useTheme } from '@/ui/theme';
import { Txt } from '@/ui/Txt';
import { useLargeText } from '@/ui/use-large-text';

/** The longest names need two lines: Persian ones break at the joint of a compound. */
const foldable = (label: string) => label.replace(/\u200c/g, '$&\u200b').replace(/^(Archi|Engi)/, '$&\u00ad');

export function JobChoice({ job, onToggle }: { job: JobKey | null; onToggle: (job: JobKey) => void }) {
  const share = useLargeText(1.15) ? 2 : 4;
  const rows = Array.from({ length: JOBS.length / share }, (_, row) =>
    JOBS.slice(row * share, (row + 1) * share),
  );
  return (
    <View accessibilityRole="radiogroup" style={styles.jobs}>
      {rows.map((row) => (
        <View key={row[0].key} style={styles.row}>
          {row.map(({ key, icon }) => (
            <JobTile
              key={key}
              jobKey={key}
              icon={icon}
              selected={key === job}
              onPress={() => onToggle(key)}
            />
          ))}
        </View>
      ))}
    </View>
  );
}

interface JobTileProps {
  jobKey: JobKey;
  icon: GlyphComponent;
  selected: boolean;
  onPress: () => void;
}

function JobTile({ jobKey, icon, selected, onPress }: JobTileProps) {
  const theme = useTheme();
  const { t } = useI18n();
  const label = t(`j8.focus.job.${jobKey}`);
  return (
    <PressableScale
      accessibilityRole="radio"
      accessibilityState={{ checked: selected }}
      accessibilityLabel={label}
      onPress={() => {
        feedback('select');
        onPress();
      }}
      testID={`j8-focus-job-${jobKey}`}
      style={[styles.tile, flatLook(theme, selected ? 'fill' : 'raised', selected ? 'fg' : 'edge')]}
    >
      <IconSelect as={icon} size={20} selected={selected} />
      <Txt
        size={12}
        lh={16}
        weight={500}
        align="center"
        numberOfLines={2}
        maxFontSizeMultiplier={typeRules.cellScale}
        android_hyphenationFrequency="normal"
      >
        {foldable(label)}
      </Txt>
    </PressableScale>
  );
}

interface MonthChoiceProps {
  /** One of the other calendar has no place among these. */
  chosen: CalendarMonth | null;
  onChange: (month: CalendarMonth | null) => void;
}

export function MonthChoice({ chosen, onChange }: MonthChoiceProps) {
  const { t, lang } = useI18n();
  const [calendar, names] =
    lang === 'fa'
      ? (['jalali', JALALI_MONTHS_FA] as const)
      : (['gregorian', GREGORIAN_MONTHS_EN_SHORT] as const);
  return (
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      accessibilityRole="radiogroup"
      style={styles.months}
      contentContainerStyle={styles.pills}
    >
      <MonthPill
        label={t('j8.focus.any')}
        selected={!chosen}
        onPress={() => onChange(null)}
        testID="j8-focus-month-any"
      />
      {names.map((name, i) => (
        <MonthPill
          key={name}
          label={name}
          selected={chosen?.calendar === calendar && chosen.month === i + 1}
          onPress={() => onChange({ calendar, month: i + 1 })}
          testID={`j8-focus-month-${i + 1}`}
        />
      ))}
    </ScrollView>
  );
}

interface MonthPillProps {
  label: string;
  selected: boolean;
  onPress: () => void;
  testID: string;
}

function MonthPill({ label, selected, onPress, testID }: MonthPillProps) {
  const theme = useTheme();
  return (
    <PressableScale
      accessibilityRole="radio"
      accessibilityState={{ checked: selected }}
      accessibilityLabel={label}
      onPress={onPress}
      testID={testID}
      style={[
        styles.pill,
        flatLook(theme, selected ? 'inkButton' : 'canvas', selected ? 'inkButton' : 'edge'),
      ]}
    >
      <Txt size={13.5} lh={21} weight={selected ? 600 : 500} color={selected ? 'onInkButton' : 'fg'}>
        {label}
      </Txt>
    </PressableScale>
  );
}

const styles = StyleSheet.create({
  jobs: { gap: 6 },
  row: { flexDirection: 'row', gap: 4 },
  tile: {
    flex: 1,
    minHeight: 60,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 4,
    paddingVertical: 6,
    paddingHorizontal: 3,
    borderRadius: 14,
  },
  months: { flexGrow: 0, marginHorizontal: -18 },
  pills: { gap: 8, paddingHorizontal: 18 },
  pill: { height: 42, justifyContent: 'center', paddingHorizontal: 15, borderRadius: 999 },
});
