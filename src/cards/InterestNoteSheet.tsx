import { CakeIcon } from 'phosphor-react-native/src/icons/Cake';
import { SparkleIcon } from 'phosphor-react-native/src/icons/Sparkle';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import type { ShortPerson } from '@/core/wire/interest';
import { NOTE_MAX } from '@/core/wire/play';
import { withoutIsolates } from '@/i18n/bidi';
import { useI18n } from '@/i18n/use-i18n';
import { dismissKeyboard } from '@/platform/view/keyboard';
import { useUnfinished } from '@/shell/use-unfinished';
import { Chip } from '@/ui/atoms/Chip';
import { Button } from '@/ui/controls/Button';
import { SheetTop } from '@/ui/controls/headers';
import { NoteField } from '@/ui/fields/NoteField';
import { OutOfReach } from '@/ui/OutOfReach';
import { Sheet, SheetScrollView } from '@/ui/overlay/Sheet';
import { useToast } from '@/ui/overlay/use-toast';
import { Txt } from '@/ui/Txt';

import { useSendInterest } from './use-send-interest';

interface InterestNoteSheetProps {
  /** The sheet is open while there is one. */
  person: ShortPerson | null;
  /** Offers a greeting. */
  birthday: boolean;
  onClose: () => void;
  /** Plays the exit of their card. */
  onSent: (person: ShortPerson) => void;
}

export function InterestNoteSheet({ person, birthday, onClose, onSent }: InterestNoteSheetProps) {
  const { t } = useI18n();
  // Kept, so that the sheet isn't empty on its way out.
  const [last, setLast] = useState({ person, birthday });
  if (person && (person.id !== last.person?.id || birthday !== last.birthday)) setLast({ person, birthday });

  const { send, pending } = useSendInterest({
    onSent: (_result, request) => {
      onSent(request.person);
      if (request.person.id === person?.id) onClose();
    },
  });

  const to = last.person;
  return (
    <Sheet
      open={person !== null}
      onClose={onClose}
      dismissible={!pending}
      label={t('j8.note.title')}
      padding={{ top: 12, side: 18 }}
      testID="j8-note-sheet"
    >
      {to && (
        <NoteForm
          key={to.id}
          to={to}
          birthday={last.birthday}
          busy={pending}
          onSend={(note) => send({ person: to, note, playsExit: true })}
        />
      )}
    </Sheet>
  );
}

interface NoteFormProps {
  to: ShortPerson;
  birthday: boolean;
  busy: boolean;
  onSend: (note: string) => void;
}

function NoteForm({ to: { id, firstName: name }, birthday, busy, onSend }: NoteFormProps) {
  const { t } = useI18n();
  const toast = useToast();
  const [own, setOwn] = useUnfinished<string | null>(`note.${id}`, null);
  const greets = birthday && own === null;
  const note = greets ? withoutIsolates(t('j8.note.birthdayText', { name })) : (own ?? '');
  const change = (next: string | null) => {
    setOwn(next);
    // The retry of a failure would send the note as it was.
    toast.endComplaint();
  };

  return (
    <>
      <SheetTop />
      <SheetScrollView keyboardShouldPersistTaps="handled">
        {/* What is changed during the sending would be lost. */}
        <OutOfReach when={busy} style={styles.content}>
          <Txt size={16} lh={25} weight={700} accessibilityRole="header">
            {t('j8.note.title')}
          </Txt>
          {birthday && (
            <View accessibilityRole="radiogroup" style={styles.choices}>
              <Chip
                kind="choice"
                role="radio"
                icon={CakeIcon}
                label={t('j8.note.birthday')}
                selected={greets}
                onPress={() => change(null)}
                testID="j8-note-preset"
              />
              <Chip
                kind="choice"
                role="radio"
                label={t('j8.note.own')}
                selected={!greets}
                onPress={() => change(own ?? '')}
                testID="j8-note-own"
              />
            </View>
          )}
          <NoteField
            look="well"
            value={note}
            onChangeText={change}
            maxLength={NOTE_MAX}
            autoFocus={!birthday}
            label={t('j8.note.label', { name })}
            testID="j8-note-input"
          />
        </OutOfReach>
      </SheetScrollView>
      <Button
        kind="coral"
        size={48}
        icon={SparkleIcon}
        label={t('j8.note.send')}
        disabled={!note.trim()}
        loading={busy}
        onPress={() => {
          dismissKeyboard();
          onSend(note);
        }}
        testID="j8-note-send"
      />
    </>
  );
}

const styles = StyleSheet.create({
  content: { gap: 12 },
  choices: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
});
