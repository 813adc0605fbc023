import type { ReactNode } from 'react';

import { useI18n } from '@/i18n/use-i18n';
import { TextField } from '@/ui/fields/TextField';
import { Txt } from '@/ui/Txt';

import { lengthOf, LONGEST, withoutSpaces } from './nickname';

interface NicknameFormProps {
  title: string;
  value: string;
  onChange: (nickname: string) => void;
  /** The keyboard's own key does the same as the button. */
  onSubmit: () => void;
  error: string | null;
  /** A request is under way: what is typed now would be lost. */
  busy: boolean;
  children?: ReactNode;
}

export function NicknameForm({ title, value, onChange, onSubmit, error, busy, children }: NicknameFormProps) {
  const { t } = useI18n();
  return (
    <>
      <Txt v="screenTitle" weight={900} accessibilityRole="header">
        {title}
      </Txt>
      <Txt size={14} lh={24} color="fg2">
        {t('j11b.lb.join.body')}
      </Txt>
      <TextField
        label={t('j11b.lb.nickname')}
        value={value}
        // Cut here and not by the field: a paste would lose letters to its blanks.
        onChangeText={(text) => onChange([...withoutSpaces(text)].slice(0, LONGEST).join(''))}
        // A letter typed into a full one would push out the last.
        maxLength={lengthOf(value) < LONGEST ? undefined : value.length}
        onSubmitEditing={onSubmit}
        returnKeyType="done"
        editable={!busy}
        autoCapitalize="none"
        autoCorrect={false}
        autoComplete="off"
        error={error ?? undefined}
        testID="nickname"
      />
      {!error && (
        <Txt size={12.5} lh={20} color="fg3">
          {t('j11b.lb.nickname.help')}
        </Txt>
      )}
      {children}
    </>
  );
}
