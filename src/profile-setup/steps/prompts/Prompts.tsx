import { useState } from 'react';

import { PROMPTS, type PromptKey } from '@/core/wire/profile-options';
import { useI18n } from '@/i18n/use-i18n';
import { Stage } from '@/ui/Stage';

import { profileApi } from '../../profile-api';
import { useEditing } from '../../wizard/step-nav';
import type { StepProps } from '../../wizard/step-values';
import { StepFooter } from '../../wizard/StepFooter';
import { StepShell } from '../../wizard/StepShell';
import { useCommit } from '../../wizard/use-commit';

import { PromptDeck } from './PromptDeck';
import { PromptEditor } from './PromptEditor';

export function Prompts({ me, commit }: StepProps<'prompts'>) {
  const { t } = useI18n();
  const editing = useEditing();
  const { busy, run } = useCommit();
  const [front, setFront] = useState(0);
  const [open, setOpen] = useState<PromptKey | null>(null);
  const answers: Partial<Record<string, string>> = Object.fromEntries(
    me.prompts.map(({ key, answer }) => [key, answer]),
  );

  async function store(prompt: PromptKey, text: string) {
    await profileApi.setPrompt(prompt, text);
    setOpen(null);
  }

  const deck = (
    <StepShell
      busy={busy}
      testID="step-prompts"
      title={t('j3.prompts.title')}
      sub={t('j3.prompts.why')}
      footer={
        <StepFooter
          label={t(editing ? 'j3.done' : 'j3.next')}
          valid={me.prompts.length > 0}
          busy={busy}
          onPress={() => run(() => commit({}))}
        />
      }
    >
      <PromptDeck
        keys={PROMPTS}
        front={front}
        answers={answers}
        onNext={() => setFront((index) => (index + 1) % PROMPTS.length)}
        onOpen={setOpen}
      />
    </StepShell>
  );

  return (
    <Stage shows={open}>
      {open ? (
        <PromptEditor prompt={open} answer={answers[open]} onSave={(text) => store(open, text)} />
      ) : (
        deck
      )}
    </Stage>
  );
}
