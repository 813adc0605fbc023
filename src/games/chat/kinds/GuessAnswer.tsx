import { useState } from 'react';

import { genderKey } from '@/i18n/labels';
import { useI18n } from '@/i18n/use-i18n';
import { Button } from '@/ui/controls/Button';
import { Txt } from '@/ui/Txt';

import type { BodyProps } from '../card-context';
import { PlayAgain } from '../kit/actions';
import { MeetArc } from '../kit/arcs';
import { Choices } from '../kit/choices';
import { Question, WaitingFor } from '../kit/lines';
import { useWording } from '../wording';

/** The sender answers about themself, the other one guesses. */
export function GuessAnswer({ v, ctx }: BodyProps<'guess_answer'>) {
  const { t } = useI18n();
  const worded = useWording();
  const [chosen, setChosen] = useState<string | null>(null);
  const name = ctx.peerName;
  const sender = v.invitedByMe;
  const optionText = (key: string | null) => worded('j5.guess.o', key);
  const question = <Question>{worded(sender ? 'j5.guess.own' : 'j5.guess.q', v.card, { name })}</Question>;

  if (v.status === 'done') {
    const right = v.own === v.guess;
    const outcome = right ? 'right' : 'result';
    const told = { answer: optionText(v.own), guess: optionText(v.guess), name };
    return (
      <>
        {question}
        {right && <MeetArc />}
        <Txt size={15.5} align={right ? 'center' : 'start'}>
          {t(sender ? `j5.guess.theirs.${outcome}` : `j5.guess.${outcome}`, told)}
        </Txt>
        <PlayAgain ctx={ctx} />
      </>
    );
  }

  if (!v.yourTurn || ctx.closed) {
    return <WaitingFor ctx={ctx} sub={sender ? undefined : t(`j5.guess.waiting.${genderKey(ctx.gender)}`)} />;
  }

  return (
    <>
      {question}
      <Choices
        values={v.options}
        labelOf={optionText}
        chosen={chosen}
        onChoose={setChosen}
        testID="j5-guess"
      />
      <Button
        size={48}
        label={t(sender ? 'j5.guess.confirmOwn' : 'j5.guess.confirm')}
        disabled={!chosen}
        loading={ctx.busy}
        onPress={() => chosen && ctx.move({ type: 'answer', question: v.card, answer: chosen })}
        testID="j5-guess-confirm"
      />
    </>
  );
}
