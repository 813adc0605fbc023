import { useState } from 'react';

import { genderKey } from '@/i18n/labels';
import { useI18n } from '@/i18n/use-i18n';
import { Button } from '@/ui/controls/Button';

import type { CardProps } from '../card-context';
import { PlayAgain } from '../kit/actions';
import { CardShell } from '../kit/CardShell';
import { Choices } from '../kit/choices';
import { CardLine, Waiting } from '../kit/lines';

export function TwoTruthsCard({ v, ctx, shell }: CardProps<'two_truths'>) {
  const { t } = useI18n();
  const [index, setIndex] = useState<number | null>(null);

  if (v.status === 'done' && v.lie !== null) {
    const line = v.lines[v.lie] ?? '';
    return (
      <CardShell {...shell}>
        <CardLine color="fg" testID="j8-truths-result">
          {v.why ? t('j8.truths.result', { line, why: v.why }) : t('j8.truths.resultBare', { line })}
        </CardLine>
        <PlayAgain
          ctx={ctx}
          again={['j8.truths.again', 'j8-truths-again']}
          done={['j8.truths.done', 'j8-truths-done']}
        />
      </CardShell>
    );
  }

  if (!v.yourTurn || ctx.closed) {
    return (
      <CardShell {...shell}>
        <Waiting
          ctx={ctx}
          title={t('j8.truths.waiting', { name: ctx.peerName })}
          sub={t(`j8.truths.waitingSub.${genderKey(ctx.gender)}`)}
        />
      </CardShell>
    );
  }

  return (
    <CardShell {...shell} sub={t('j8.truths.turn')}>
      <Choices
        values={[...v.lines.keys()]}
        labelOf={(place) => v.lines[place]}
        chosen={index}
        onChoose={setIndex}
        testID="j8-truths-line"
      />
      <Button
        kind="ink"
        size={44}
        width="full"
        label={t('j8.truths.pick')}
        disabled={index === null}
        loading={ctx.busy}
        onPress={() => index !== null && ctx.move({ type: 'guess', index })}
        testID="j8-truths-pick"
      />
    </CardShell>
  );
}
