import { router } from 'expo-router';
import { StyleSheet, View } from 'react-native';

import { SETUP_STEPS, skippedPositions } from '@/core/profile/setup-steps';
import type { MyProfile } from '@/core/wire/profile';
import { useI18n } from '@/i18n/use-i18n';
import { DotStepper } from '@/ui/choice/DotStepper';
import { Button } from '@/ui/controls/Button';
import { Stage } from '@/ui/Stage';
import { Txt } from '@/ui/Txt';
import { useGoBack } from '@/ui/use-go-back';

import type { Field } from '../fields';
import { AccordionRow } from './AccordionRow';
import { accordionWindow, NEXT_FIELD, type AccordionField } from './chain';
import { FieldFrame } from './FieldFrame';
import { OpenPanel } from './OpenPanel';
import { useFieldDraft } from './use-field-draft';

interface AccordionStepProps {
  start: AccordionField;
  me: MyProfile;
  fromSetup: boolean;
}

/** One fact open between its collapsed neighbours; every way to another fact saves it first. */
export function AccordionStep({ start, me, fromSetup }: AccordionStepProps) {
  const { t } = useI18n();
  const goBack = useGoBack();
  const { field, byTap, draft, set, busy, blocked, open, saveThen } = useFieldDraft(start, me.about);
  const { before, after } = accordionWindow(field);

  const go = (target: Field | 'hub') =>
    saveThen(() => {
      if (target === 'hub') goBack();
      else if (target === 'alcohol') router.setParams({ field: target });
      else open(target);
    });

  return (
    <FieldFrame
      testID="about-field"
      header={fromSetup && <SetupStepper me={me} />}
      button={
        <Button
          label={t('about.hub.continue')}
          loading={busy}
          notYet={blocked}
          onPress={() => go(NEXT_FIELD[field])}
          testID="about-field-continue"
        />
      }
    >
      <Txt v="screenTitleSm" accessibilityRole="header">
        {t('about.step.title')}
      </Txt>
      <Stage shows={field} part>
        {before && <AccordionRow field={before} about={me.about} onPress={() => go(before)} />}
        <OpenPanel key={field} field={field} byTap={byTap} draft={draft} set={set} />
        {after && <AccordionRow field={after} about={me.about} onPress={() => go(after)} />}
      </Stage>
    </FieldFrame>
  );
}

function SetupStepper({ me }: { me: MyProfile }) {
  return (
    <View style={styles.stepper}>
      <DotStepper
        total={SETUP_STEPS.length}
        current={SETUP_STEPS.indexOf('about')}
        skipped={skippedPositions(me.onboarding)}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  // The margin balances the back button and the mark.
  stepper: { flex: 1, alignItems: 'center', marginEnd: 72 },
});
