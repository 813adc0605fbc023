import { View } from 'react-native';

import { useI18n } from '@/i18n/use-i18n';
import { useUnfinished } from '@/shell/use-unfinished';
import { CardRadio } from '@/ui/choice/CardRadio';

import { INTENTIONS } from '../options';
import { useEditing } from '../wizard/step-nav';
import type { StepProps } from '../wizard/step-values';
import { StepFooter } from '../wizard/StepFooter';
import { StepShell } from '../wizard/StepShell';
import { useCommit } from '../wizard/use-commit';
import { useWhySheet } from '../wizard/use-why-sheet';

import { Rising } from './Rising';

export function Intention({ me, commit }: StepProps<'goal'>) {
  const { t } = useI18n();
  const editing = useEditing();
  const why = useWhySheet(t('j3.whyBody.goal'));
  const [goal, choose] = useUnfinished('goal', INTENTIONS.find(({ key }) => key === me.profile?.goal)?.key);
  const { busy, submit } = useCommit(() => goal && commit(goal));

  return (
    <StepShell
      busy={busy}
      testID="step-goal"
      title={t('j3.intent.title')}
      sub={t('j3.intent.why')}
      compact
      footer={
        <StepFooter
          label={t(editing ? 'j3.save' : 'j3.continue')}
          valid={goal !== undefined}
          busy={busy}
          onPress={submit}
          link={why.link}
        />
      }
    >
      <View accessibilityRole="radiogroup" style={{ gap: 10 }}>
        {INTENTIONS.map(({ key, icon }, index) => (
          <Rising key={key} index={index}>
            <CardRadio
              icon={icon}
              title={t(`j3.intent.${key}`)}
              sub={t(`j3.intent.${key}.sub`)}
              selected={key === goal}
              onPress={() => choose(key)}
              testID={`goal-${key}`}
            />
          </Rising>
        ))}
      </View>
      {why.sheet}
    </StepShell>
  );
}
