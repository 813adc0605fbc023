import { View } from 'react-native';

import { ENDING_MAX } from '@/core/wire/games';
import { useI18n } from '@/i18n/use-i18n';
import { useKept } from '@/shell/use-unfinished';
import { Button } from '@/ui/controls/Button';
import { NoteField } from '@/ui/fields/NoteField';
import { Txt } from '@/ui/Txt';

import type { BodyProps } from '../card-context';
import { offersEndActions } from '../game-rules';
import { LinkAction } from '../kit/actions';
import { MeetArc } from '../kit/arcs';
import { AnswerCard, Question, WaitingFor } from '../kit/lines';
import { useWording } from '../wording';

const POETS = ['hafez', 'saadi', 'khayyam', 'rumi'] as const;

/** A line's key begins with its poet's. */
const poetOf = (line: string) => POETS.find((poet) => line.startsWith(`${poet}_`)) ?? POETS[0];

export function FinishLine({ v, ctx }: BodyProps<'finish_line'>) {
  const { t } = useI18n();
  const worded = useWording();
  const [text, setText, handOver] = useKept(`line.${v.id}`, '');
  const verse = <Question>{worded('j5.line.v', v.line)}</Question>;

  if (v.status === 'done' && v.myEnding && v.theirEnding) {
    return (
      <>
        {verse}
        <MeetArc />
        <AnswerCard who={t('j5.game.you')} text={v.myEnding} />
        <AnswerCard who={ctx.peerName} text={v.theirEnding} />
        {offersEndActions(ctx) && (
          <LinkAction
            label={t('j5.line.another')}
            onPress={ctx.again}
            disabled={ctx.busy}
            testID="j5-line-another"
          />
        )}
      </>
    );
  }

  if (!v.yourTurn || ctx.closed) return <WaitingFor ctx={ctx} sub={t('j5.line.waiting')} />;

  return (
    <>
      <View>
        <Txt v="caption" color="fg3">
          {t(`j5.line.poet.${poetOf(v.line)}`)}
        </Txt>
        {verse}
      </View>
      <NoteField
        value={text}
        // What is on its way can't be changed any more.
        onChangeText={(next) => ctx.busy || setText(next)}
        maxLength={ENDING_MAX}
        minHeight={72}
        counter={false}
        focusEdge
        label={t('j5.game.name.finish_line')}
        placeholder={t('j5.line.placeholder')}
        testID="j5-line-input"
      />
      <Txt v="hint" color="fg3">
        {t('j5.line.hint')}
      </Txt>
      <Button
        size={48}
        label={t('j5.line.send')}
        disabled={!text.trim()}
        loading={ctx.busy}
        onPress={() =>
          ctx.move({ type: 'answer', question: v.line, answer: text.trim() }, { onSuccess: handOver })
        }
        testID="j5-line-send"
      />
    </>
  );
}
