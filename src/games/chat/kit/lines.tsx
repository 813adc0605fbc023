import { StyleSheet, View } from 'react-native';

import { firstStrong } from '@/i18n/bidi';
import { useI18n } from '@/i18n/use-i18n';
import { ArcLoader } from '@/ui/controls/loaders';
import { typeRules, useTheme } from '@/ui/theme';
import { Txt, type TxtProps } from '@/ui/Txt';

import type { CardContext } from '../card-context';

export function CardLine(props: TxtProps) {
  return <Txt size={13.5} lh={useI18n().lang === 'fa' ? 24 : 20} color="fg2" {...props} />;
}

export const Question = (props: TxtProps) => <Txt v="answer" {...props} />;

/** What a member wrote, in the direction of its first letter. */
export function Written({ children, ...text }: TxtProps & { children: string }) {
  return (
    <Txt size={14.5} writing={firstStrong(children) ?? undefined} {...text}>
      {children}
    </Txt>
  );
}

/** An unfinished game of a conversation that has ended. */
export function PutAway() {
  const { t } = useI18n();
  return <CardLine testID="j8-game-over">{t('j5.game.closed')}</CardLine>;
}

interface WaitingProps {
  ctx: Pick<CardContext, 'closed'>;
  title: string;
  sub: string;
}

export function Waiting({ ctx, title, sub }: WaitingProps) {
  if (ctx.closed) return <PutAway />;
  return (
    <View style={styles.waiting}>
      <View style={styles.row}>
        <ArcLoader size={24} appearAfter={0} />
        <Txt style={styles.title}>{title}</Txt>
      </View>
      <Txt size={13} color="fg3">
        {sub}
      </Txt>
    </View>
  );
}

/** The member has done their part. */
export function WaitingFor({ ctx, sub }: { ctx: CardContext; sub?: string }) {
  const { t } = useI18n();
  const title = t('j5.game.waitingFor', { name: ctx.peerName });
  return <Waiting ctx={ctx} title={title} sub={sub ?? t('j5.game.waiting.sub')} />;
}

interface AnswerCardProps {
  who?: string;
  text: string;
  /** Shares a row with another one. */
  flex?: boolean;
}

export function AnswerCard({ who, text, flex }: AnswerCardProps) {
  const { c } = useTheme();
  const align = flex ? 'center' : 'start';
  return (
    <View style={[styles.answer, flex && styles.shared, { backgroundColor: c.fill, borderColor: c.edge }]}>
      {!!who && (
        <Txt v="caption" color="fg2" align={align} numberOfLines={1}>
          {who}
        </Txt>
      )}
      <Written
        weight={600}
        align={align}
        // Half a card is too narrow for one long word.
        maxFontSizeMultiplier={flex ? typeRules.tightScale : undefined}
      >
        {text}
      </Written>
    </View>
  );
}

const styles = StyleSheet.create({
  waiting: { gap: 4 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  title: { flex: 1 },
  answer: {
    justifyContent: 'center',
    minHeight: 56,
    paddingVertical: 8,
    paddingHorizontal: 12,
    borderRadius: 14,
    borderWidth: 1,
  },
  shared: { flex: 1, paddingHorizontal: 8 },
});
