import { useI18n } from '@/i18n/use-i18n';
import { feedback } from '@/ui/feedback';

import type { CardProps } from '../card-context';
import { PlayAgain } from '../kit/actions';
import { CardShell } from '../kit/CardShell';
import { CardLine, PutAway } from '../kit/lines';
import { useTurnName } from '../wording';
import { XoBoard } from './XoBoard';

export function XoCard({ v, ctx, shell }: CardProps<'xo'>) {
  const { t } = useI18n();
  const turnName = useTurnName(ctx.peerName);
  const over = v.status === 'done' || v.outcome !== null;
  const line = v.outcome === 'three_in_a_row' ? v.line : null;
  const winner = line && v.board[line[0]];
  const playing = ctx.sending?.type === 'xo' ? ctx.sending.cell : null;

  function sub() {
    if (winner) return t('j8.xo.line', { mark: winner.toUpperCase() });
    if (v.outcome === 'draw') return t('j8.xo.draw');
    if (ctx.closed) return undefined;
    if (v.yourTurn) return t('j8.xo.yourTurn', { mark: v.mark.toUpperCase() });
    return t('j8.xo.theirTurn', { name: turnName });
  }

  function play(cell: number) {
    feedback('select');
    ctx.move({ type: 'xo', cell });
  }

  return (
    <CardShell {...shell} sub={sub()}>
      <XoBoard
        board={v.board.map((mark, cell) => mark || (cell === playing ? v.mark : ''))}
        line={line}
        onPlay={v.yourTurn && !ctx.closed && !over && !ctx.busy ? play : undefined}
      />
      {!over && ctx.closed && <PutAway />}
      {!over && !ctx.closed && !v.yourTurn && (
        <CardLine align="center" testID="j8-xo-waiting">
          {t('j8.xo.waiting', { name: ctx.peerName })}
        </CardLine>
      )}
      {over && (
        <PlayAgain ctx={ctx} again={['j8.xo.again', 'j8-xo-again']} done={['j8.xo.back', 'j8-xo-back']} />
      )}
    </CardShell>
  );
}
