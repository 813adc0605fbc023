import { BriefcaseIcon } from 'phosphor-react-native/src/icons/Briefcase';
import { CalendarBlankIcon } from 'phosphor-react-native/src/icons/CalendarBlank';
import { UsersThreeIcon } from 'phosphor-react-native/src/icons/UsersThree';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { GREGORIAN_MONTHS_EN, JALALI_MONTHS_FA } from '@/i18n/dates';
import { useI18n } from '@/i18n/use-i18n';
import { Tile } from '@/ui/choice/Tile';
import { TextLink } from '@/ui/links';
import { RangeSlider } from '@/ui/range/RangeSlider';
import { useStage } from '@/ui/Stage';
import { Txt } from '@/ui/Txt';

import { toggleSee } from '../../lists';
import { JOBS, SEE_OPTIONS, STATUS_FILTER } from '../../options';
import { Nudge } from '../Nudge';
import { Rising } from '../Rising';

import { OptionRow } from './OptionRow';
import { useEstimate } from './use-estimate';
import { AGE, widened, type Wishes } from './wishes';

type Row = 'job' | 'month' | 'status';

interface WishesFormProps {
  wishes: Wishes;
  onChange: (wishes: Wishes) => void;
}

/** The age comes into view only once nobody fits. */
export function WishesForm({ wishes, onChange }: WishesFormProps) {
  const { t } = useI18n();
  const { thin, wasThin } = useEstimate(wishes);
  const [openRow, setOpenRow] = useState<Row | null>(null);
  useStage(openRow, true);
  // The card comes above the rows, and would lie under the finger that picks there.
  useStage(thin);
  const { see, ageMin, ageMax, calendar } = wishes;

  const change = (part: Partial<Wishes>) => onChange({ ...wishes, ...part });
  const row = (name: Row) => ({
    label: t(`j3.see.${name}`),
    open: openRow === name,
    onToggle: () => setOpenRow(openRow === name ? null : name),
    testID: `see-row-${name}`,
  });
  const monthNames = calendar === 'jalali' ? JALALI_MONTHS_FA : GREGORIAN_MONTHS_EN;

  return (
    <>
      <View style={styles.tiles}>
        {SEE_OPTIONS.map(({ key, icon }, index) => (
          <Rising key={key} index={index} style={styles.cell}>
            <Tile
              kind="see"
              role="checkbox"
              icon={icon}
              selected={see.includes(key)}
              onPress={() => change({ see: toggleSee(see, key) })}
              accessibilityLabel={t(`j3.see.${key}`)}
              testID={`see-${key}`}
              style={styles.tile}
            >
              <Txt size={13} lh={20} weight={see.includes(key) ? 700 : 500} align="center" numberOfLines={2}>
                {t(`j3.see.${key}`)}
              </Txt>
            </Tile>
          </Rising>
        ))}
      </View>
      {wasThin && (
        <Rising testID="see-age">
          <View style={styles.age}>
            <Txt v="rowLabelStrong">{t('j3.see.age')}</Txt>
            <Txt v="rowLabel" tabular>
              {t('j3.see.ageRange', { min: ageMin, max: ageMax })}
            </Txt>
          </View>
          <RangeSlider
            {...AGE}
            low={ageMin}
            high={ageMax}
            onChange={(low, high) => change({ ageMin: low, ageMax: high })}
            labelLow={t('j3.see.ageMin')}
            labelHigh={t('j3.see.ageMax')}
          />
        </Rising>
      )}
      {thin && (
        <Nudge title={t('j3.see.nudgeTitle')} body={t('j3.see.nudgeBody')} testID="see-thin">
          <TextLink
            kind="rowAction"
            align="start"
            label={t('j3.see.widen')}
            onPress={() => onChange(widened(wishes))}
            testID="see-widen"
            style={styles.widen}
          />
        </Nudge>
      )}
      <View style={styles.optional}>
        <Txt v="groupLabel" color="fg3">
          {t('j3.see.optional')}
        </Txt>
        <OptionRow
          {...row('job')}
          icon={BriefcaseIcon}
          delay={240}
          options={JOBS.map(({ key }) => ({ key, label: t(`j3.job.${key}`) }))}
          value={wishes.jobs}
          onChange={(jobs) => change({ jobs })}
        />
        <OptionRow
          {...row('month')}
          icon={CalendarBlankIcon}
          delay={280}
          options={monthNames.map((label, index) => ({ key: index + 1, label }))}
          value={wishes.months}
          onChange={(months) => change({ months })}
        />
        <OptionRow
          {...row('status')}
          icon={UsersThreeIcon}
          delay={320}
          options={STATUS_FILTER.map((key) => ({
            key,
            label: t(key === 'friendship_first' ? `j3.rel.chip.${key}` : `j3.rel.${key}`),
          }))}
          value={wishes.relationships}
          onChange={(relationships) => change({ relationships })}
        />
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  tiles: { flexDirection: 'row', gap: 8 },
  cell: { flex: 1 },
  tile: { flexGrow: 1, paddingHorizontal: 4 },
  age: { flexDirection: 'row', justifyContent: 'space-between', marginTop: 6 },
  widen: { marginBottom: -6 },
  optional: { marginTop: 8 },
});
