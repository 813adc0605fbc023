import { useEffect, useState, type ComponentType } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';

import { HEIGHT, WEIGHT_KG } from '@/core/wire/about';
import type { TextKey } from '@/i18n/translate';
import { useI18n } from '@/i18n/use-i18n';
import { IconTile } from '@/ui/atoms/IconTile';
import { Card } from '@/ui/Card';
import { DownChevron } from '@/ui/glyphs/small-glyphs';
import { D, E, RM_FADE, useRm } from '@/ui/motion';
import { Txt } from '@/ui/Txt';
import { useOpened } from '@/ui/use-opened';

import { VISIBLE_KEY, type Field } from '../fields';
import { FIELD_ICON } from '../icons';
import { shareOf } from '../measures';
import { EducationPicker, ExercisePicker, ReligionPicker, SmokingPicker } from '../pickers/choices';
import { CountryPicker } from '../pickers/CountryPicker';
import { HeightPicker } from '../pickers/HeightPicker';
import { ShowOnProfile } from '../pickers/kit';
import { LanguagesPicker } from '../pickers/LanguagesPicker';
import { WeightPicker } from '../pickers/WeightPicker';

import type { AccordionField } from './chain';
import type { MeasurePickerProps, PickerProps } from './draft';
import { MeasureTile } from './MeasureTile';

const PICKERS: Record<AccordionField, ComponentType<MeasurePickerProps>> = {
  height: HeightPicker,
  exercise: ExercisePicker,
  education: EducationPicker,
  languages: LanguagesPicker,
  birth_country: CountryPicker,
  smoking: SmokingPicker,
  religion: ReligionPicker,
  weight: WeightPicker,
};

const QUESTIONS: Partial<Record<Field, TextKey>> = {
  exercise: 'about.exercise.q',
  languages: 'about.languages.q',
};

interface OpenPanelProps extends PickerProps {
  field: AccordionField;
  byTap: boolean;
}

export function OpenPanel({ field, byTap, draft, set }: OpenPanelProps) {
  const { t } = useI18n();
  const folding = useFoldDown();
  const panel = useOpened(byTap);
  const [settled, setSettled] = useState(0);
  const Picker = PICKERS[field];
  const question = QUESTIONS[field];
  const visible = VISIBLE_KEY[field];
  const share = {
    height: shareOf(HEIGHT, draft.heightCm ?? HEIGHT.start),
    weight: shareOf(WEIGHT_KG, draft.weightKg ?? WEIGHT_KG.start),
  };

  return (
    <Animated.View ref={panel} testID={`about-acc-open-${field}`} style={[styles.hinge, folding]}>
      <Card padding={14} gap={12} radius={20}>
        <View accessible accessibilityRole="header" aria-expanded style={styles.header}>
          {field === 'height' || field === 'weight' ? (
            <MeasureTile name={field} value={share[field]} settled={settled} />
          ) : (
            <IconTile icon={FIELD_ICON[field]} set />
          )}
          <Txt v="rowLabelStrong" style={styles.label}>
            {t(`about.label.${field}`)}
          </Txt>
          <View style={styles.upwards}>
            <DownChevron size={16} />
          </View>
        </View>
        {question && (
          <Txt size={14} color="fg2">
            {t(question)}
          </Txt>
        )}
        <Picker draft={draft} set={set} onSettle={() => setSettled((count) => count + 1)} />
        {field !== 'weight' && (
          <ShowOnProfile value={draft[visible]} onChange={(shown) => set({ [visible]: shown })} />
        )}
      </Card>
    </Animated.View>
  );
}

/** The panel folds down from its top edge. */
function useFoldDown() {
  const rm = useRm();
  const progress = useSharedValue(0);

  useEffect(() => {
    progress.set(withTiming(1, { duration: rm ? RM_FADE : D.base, easing: E.turn }));
  }, [progress, rm]);

  return useAnimatedStyle(() => ({
    opacity: progress.get(),
    transform: [{ perspective: 800 }, { rotateX: `${rm ? 0 : -70 * (1 - progress.get())}deg` }],
  }));
}

const styles = StyleSheet.create({
  hinge: { transformOrigin: 'top' },
  header: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  label: { flex: 1 },
  upwards: { transform: [{ scaleY: -1 }] },
});
