import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { isToneCheck } from '@/core/errors';
import { BOTTLE_ANSWER_MAX } from '@/core/wire/games';
import { useI18n } from '@/i18n/use-i18n';
import { useKept } from '@/shell/use-unfinished';
import { NoteField } from '@/ui/fields/NoteField';
import { Txt } from '@/ui/Txt';

import { ToneDialog } from '../../ToneDialog';
import type { CardContext } from '../card-context';
import { ActionRow, CardButton } from '../kit/actions';
import { charCount } from '../wording';

/** The bottle points at the member. What they type goes with the round. */
export function BottleAnswer({ round, ctx: { move, busy } }: { round: string; ctx: CardContext }) {
  const { t } = useI18n();
  const [text, setText, handOver] = useKept(`bottle.${round}`, '');
  const [mayUpset, setMayUpset] = useState(false);
  const answer = text.trim();
  const count = charCount(text);

  function send(confirmTone?: true) {
    setMayUpset(false);
    move(
      { type: 'bottle', action: 'answer', answer, confirmTone },
      { onSuccess: handOver, onError: (error) => setMayUpset(isToneCheck(error)) },
    );
  }

  return (
    <>
      <View style={styles.field}>
        <NoteField
          value={text}
          // What is on its way can't be changed any more.
          onChangeText={(next) => busy || setText(next)}
          maxLength={BOTTLE_ANSWER_MAX}
          minHeight={96}
          counter={false}
          label={t('j8.bottle.answerLabel')}
          placeholder={t('j8.bottle.answerLabel')}
          testID="j8-bottle-answer"
        />
        <Txt
          v="caption"
          tabular
          color="fg3"
          align="end"
          accessibilityLabel={`${count} / ${BOTTLE_ANSWER_MAX}`}
        >
          {t('j8.bottle.count', { n: count, max: BOTTLE_ANSWER_MAX })}
        </Txt>
      </View>
      <ActionRow>
        <CardButton
          label={t('j8.bottle.send')}
          disabled={!answer}
          loading={busy}
          onPress={() => send()}
          testID="j8-bottle-send"
        />
        <CardButton
          kind="outline"
          label={t('j8.bottle.skip')}
          disabled={busy}
          onPress={() => move({ type: 'bottle', action: 'skip' }, { onSuccess: handOver })}
          testID="j8-bottle-skip"
        />
      </ActionRow>
      <ToneDialog
        open={mayUpset}
        onEdit={() => setMayUpset(false)}
        onSend={() => send(true)}
        testID="j8-bottle-tone"
      />
    </>
  );
}

const styles = StyleSheet.create({ field: { gap: 4 } });
