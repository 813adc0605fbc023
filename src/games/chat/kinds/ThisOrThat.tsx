import { useState } from 'react';
import { StyleSheet } from 'react-native';

import { TOT_PAIRS } from '@/core/wire/play';
import { useI18n } from '@/i18n/use-i18n';
import { feedback } from '@/ui/feedback';
import { PressableScale } from '@/ui/PressableScale';

import type { BodyProps } from '../card-context';
import { ActionRow, LinkAction, PlayAgain } from '../kit/actions';
import { MeetArc } from '../kit/arcs';
import { AnswerCard, CardLine, Question, WaitingFor } from '../kit/lines';
import { useWording } from '../wording';

export function ThisOrThat({ v, ctx }: BodyProps<'this_or_that'>) {
  const { t } = useI18n();
  const worded = useWording();
  // A pair that is revealed before the member's eyes is shown before the next question.
  const [seen, setSeen] = useState(v.revealed.length);
  const last = v.revealed.at(-1);
  const done = v.status === 'done';
  const asked = v.yourTurn && !ctx.closed ? v.next : null;

  if (last && (seen < v.revealed.length || !v.yourTurn || done)) {
    const mine = worded('j5.tot.a', last.mine);
    return (
      <>
        <Question align="center">{worded('j5.tot.q', last.pair)}</Question>
        <MeetArc key={last.pair} />
        <ActionRow>
          <AnswerCard flex who={t('j5.game.you')} text={mine} />
          <AnswerCard flex who={ctx.peerName} text={worded('j5.tot.a', last.theirs)} />
        </ActionRow>
        <CardLine align="center">
          {last.mine === last.theirs ? t('j5.tot.same', { answer: mine }) : t('j5.tot.different')}
        </CardLine>
        {asked && (
          <LinkAction
            label={t('j5.tot.next')}
            onPress={() => setSeen(v.revealed.length)}
            testID="j5-tot-next"
          />
        )}
        {done && <PlayAgain ctx={ctx} />}
      </>
    );
  }
  if (!asked) return <WaitingFor ctx={ctx} />;

  const answer = (option: string) => {
    feedback('select');
    ctx.move({ type: 'answer', question: asked, answer: option });
  };

  return (
    <>
      <Question align="center">{worded('j5.tot.q', asked)}</Question>
      <ActionRow>
        {TOT_PAIRS.find(({ key }) => key === asked)?.options.map((option) => (
          <PressableScale
            key={option}
            accessibilityLabel={t(`j5.tot.a.${option}`)}
            disabled={ctx.busy}
            onPress={() => answer(option)}
            testID={`j5-tot-${option}`}
            style={styles.option}
          >
            <AnswerCard flex text={t(`j5.tot.a.${option}`)} />
          </PressableScale>
        ))}
      </ActionRow>
    </>
  );
}

const styles = StyleSheet.create({ option: { flex: 1, flexDirection: 'row' } });
