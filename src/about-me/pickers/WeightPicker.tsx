import { useState } from 'react';
import { View } from 'react-native';
import { Gesture, GestureDetector } from 'react-native-gesture-handler';

import { BODY, UNDISCLOSED, WEIGHT_KG } from '@/core/wire/about';
import { useI18n } from '@/i18n/use-i18n';
import { Segmented } from '@/ui/choice/Segmented';
import { Txt } from '@/ui/Txt';

import type { MeasurePickerProps, PickerProps } from '../field/draft';
import { bodyIcon, NOT_TOLD_ICON } from '../icons';
import { kgToLb, lbToKg, WEIGHT_LB, wholeWithin } from '../measures';

import { ChoiceGrid } from './ChoiceGrid';
import { PrivateNote, Ruled, ShowOnProfile } from './kit';
import { Ruler, UNIT_WIDTH } from './Ruler';
import { adjustable, Reading, Steps, useTick } from './scale';
import { usePickerUnits } from './units';

export function WeightPicker({ draft, set, onSettle }: MeasurePickerProps) {
  const { t, isRTL } = useI18n();
  const unit = usePickerUnits((s) => s.weightUnit);
  const setUnit = usePickerUnits((s) => s.setWeightUnit);
  const pounds = unit === 'lb';
  const range = pounds ? WEIGHT_LB : WEIGHT_KG;
  const kg = draft.weightKg ?? WEIGHT_KG.start;

  // Two pounds make one kilogram: 142 lb would be stored as 64 kg and come back as 141.
  const [heldLb, setHeldLb] = useState(() => kgToLb(kg));
  const lb = lbToKg(heldLb) === kg ? heldLb : kgToLb(kg);
  const shown = pounds ? lb : kg;
  const tick = useTick(shown);
  const [dragFrom, setDragFrom] = useState<number | null>(null);

  const change = (wanted: number) => {
    const value = wholeWithin(range, wanted);
    const weightKg = pounds ? lbToKg(value) : value;
    tick(value);
    setHeldLb(pounds ? value : kgToLb(value));
    if (weightKg !== draft.weightKg) set({ weightKg });
  };
  const step = (by: number) => {
    change(shown + by);
    onSettle();
  };
  const pan = Gesture.Pan()
    .runOnJS(true)
    .onBegin(() => setDragFrom(shown))
    .onUpdate(({ translationX }) =>
      change((dragFrom ?? shown) + ((isRTL ? 1 : -1) * translationX) / UNIT_WIDTH),
    )
    .onFinalize(() => {
      setDragFrom(null);
      onSettle();
    });

  return (
    <>
      <View style={{ alignSelf: 'center' }}>
        <Segmented
          width={170}
          label={t('about.height.unit')}
          options={[
            { value: 'kg', label: t('about.weight.unitKg') },
            { value: 'lb', label: t('about.weight.unitLb') },
          ]}
          value={unit}
          onChange={setUnit}
          testID="about-weight-unit"
        />
      </View>
      <GestureDetector gesture={pan}>
        <View {...adjustable(t('about.weight.ruler'), range, shown, change)} testID="about-weight-ruler">
          <Reading value={shown} unit={t(pounds ? 'about.weight.unitLb' : 'about.weight.unitKg')} />
          <Ruler value={shown} range={range} dragging={dragFrom !== null} />
        </View>
      </GestureDetector>
      <Steps
        name="weight"
        less={t(pounds ? 'about.weight.lessLb' : 'about.weight.less')}
        more={t(pounds ? 'about.weight.moreLb' : 'about.weight.more')}
        onStep={step}
      />
      <PrivateNote center text={t('about.weight.private')} />
      <BodyDescription draft={draft} set={set} />
    </>
  );
}

function BodyDescription({ draft: { bodyDesc, bodyDescVisible }, set }: PickerProps) {
  const { t } = useI18n();
  const iconOf = (value: string) => (value === UNDISCLOSED ? NOT_TOLD_ICON : bodyIcon(value));
  return (
    <Ruled>
      <Txt v="chip" weight={700}>
        {t('about.body.title')}
      </Txt>
      <ChoiceGrid
        group="body"
        kind="body"
        columns={3}
        values={[...BODY, UNDISCLOSED]}
        iconOf={(value) => (value === bodyDesc ? iconOf(value) : undefined)}
        chosen={bodyDesc}
        onChoose={(value) => set({ bodyDesc: value === bodyDesc ? null : value })}
      />
      <ShowOnProfile
        label={t('about.body.show')}
        value={bodyDescVisible}
        onChange={(shown) => set({ bodyDescVisible: shown })}
      />
    </Ruled>
  );
}
