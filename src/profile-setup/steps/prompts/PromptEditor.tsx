import { useEffect, useRef, useState } from 'react';
import { StyleSheet, TextInput, View } from 'react-native';
import Animated from 'react-native-reanimated';

import { PROMPT_MAX, type PromptKey } from '@/core/wire/profile-options';
import { lowerFirst } from '@/i18n/labels';
import { useI18n } from '@/i18n/use-i18n';
import { useUnfinished } from '@/shell/use-unfinished';
import { Card } from '@/ui/Card';
import { useInputLook } from '@/ui/fields/input-look';
import { D, turnOver, useRm } from '@/ui/motion';
import { Txt } from '@/ui/Txt';
import { useOpened } from '@/ui/use-opened';

import { isOneWord } from '../../lists';
import { StepFooter, type StepLink } from '../../wizard/StepFooter';
import { StepShell } from '../../wizard/StepShell';
import { useCommit } from '../../wizard/use-commit';
import { StepNote } from '../StepNote';

interface PromptEditorProps {
  prompt: PromptKey;
  answer?: string;
  onSave: (answer: string) => Promise<void>;
}

/** An answer of one word is asked about once before it is saved. */
export function PromptEditor({ prompt, answer = '', onSave }: PromptEditorProps) {
  const { t, dir } = useI18n();
  const rm = useRm();
  const look = useInputLook(dir);
  const [draft, setDraft] = useUnfinished(`prompt.${prompt}`, answer);
  const [nudged, setNudged] = useState(false);
  const input = useRef<TextInput>(null);
  // A browser hides what enters until it moves: the input can't take the focus by itself.
  useEffect(() => {
    const timer = setTimeout(() => input.current?.focus(), D.fast);
    return () => clearTimeout(timer);
  }, []);
  const question = t(`j3.prompts.${prompt}`);
  const text = draft.trim();
  const { busy, submit } = useCommit(() => text && onSave(text));

  const keepShort: StepLink = {
    kind: 'underlined',
    label: t('j3.prompts.keepShort'),
    onPress: submit,
    testID: 'prompt-keep-short',
  };

  return (
    <StepShell
      busy={busy}
      testID="step-prompts-edit"
      title={t('j3.prompts.title')}
      footer={
        <StepFooter
          label={t('j3.save')}
          valid={text !== ''}
          busy={busy}
          onPress={() => (isOneWord(draft) && !nudged ? setNudged(true) : submit())}
          link={nudged ? keepShort : undefined}
          noSkip
          testID="prompt-save"
        />
      }
    >
      <Animated.View entering={turnOver(rm)}>
        <Card padding={20} gap={8} radius={22}>
          <Txt v="preview" color="fg2">
            {question}
          </Txt>
          <TextInput
            {...look.props}
            ref={input}
            multiline
            autoFocus
            value={draft}
            onChangeText={(typed) => {
              setDraft(typed);
              if (!isOneWord(typed)) setNudged(false);
            }}
            maxLength={PROMPT_MAX}
            accessibilityLabel={question}
            testID="prompt-input"
            style={[look.style, styles.input]}
          />
          {!nudged && (
            <Txt v="meta" tabular color="fg3" align="end">
              {t('j3.prompts.counter', { n: draft.length, max: PROMPT_MAX })}
            </Txt>
          )}
        </Card>
      </Animated.View>
      {nudged && <ShortHint word={text} />}
    </StepShell>
  );
}

/** It comes below the field, where a small phone has its keyboard. */
function ShortHint({ word }: { word: string }) {
  const { t } = useI18n();
  return (
    <View ref={useOpened()}>
      <StepNote testID="prompt-hint">{t('j3.prompts.hint', { word: lowerFirst(word) })}</StepNote>
    </View>
  );
}

const styles = StyleSheet.create({
  input: {
    flexBasis: 'auto',
    minHeight: 140,
    padding: 0,
    fontSize: 17,
    lineHeight: 28,
    textAlignVertical: 'top',
  },
});
