import { View } from 'react-native';

import { useI18n } from '@/i18n/use-i18n';
import { useUnfinished } from '@/shell/use-unfinished';
import { CardRadio } from '@/ui/choice/CardRadio';

import { RELATIONSHIPS } from '../options';
import { useEditing } from '../wizard/step-nav';
import type { StepProps } from '../wizard/step-values';
import { StepFooter } from '../wizard/StepFooter';
import { StepShell } from '../wizard/StepShell';
import { useCommit } from '../wizard/use-commit';

import { Rising } from './Rising';

export function Relationship({ me, commit }: StepProps<'relationship'>) {
  const { t } = useI18n();
  const editing = useEditing();
  const [relationship, choose] = useUnfinished('relationship', me.relationship);
  const { busy, submit } = useCommit(() => relationship && commit({ relationship }));

  return (
    <StepShell
      busy={busy}
      testID="step-relationship"
      title={t('j3.rel.title')}
      gap={8}
      compact
      footer={
        <StepFooter
          label={t(editing ? 'j3.save' : 'j3.next')}
          valid={relationship !== null}
          busy={busy}
          onPress={submit}
          end={22}
        />
      }
    >
      <View accessibilityRole="radiogroup" style={{ gap: 7 }}>
        {RELATIONSHIPS.map(({ key, icon }, index) => (
          <Rising key={key} index={index}>
            <CardRadio
              compact
              bareIcon
              icon={icon}
              title={t(`j3.rel.${key}`)}
              sub={t(`j3.rel.${key}.sub`)}
              selected={key === relationship}
              onPress={() => choose(key)}
              testID={`rel-${key}`}
            />
          </Rising>
        ))}
      </View>
    </StepShell>
  );
}
