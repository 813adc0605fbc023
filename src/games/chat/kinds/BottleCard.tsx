import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { useI18n } from '@/i18n/use-i18n';
import { useRm } from '@/ui/motion';
import { useTheme } from '@/ui/theme';
import { Txt } from '@/ui/Txt';

import type { CardContext, CardProps } from '../card-context';
import { ActionRow, CardButton } from '../kit/actions';
import { CardShell } from '../kit/CardShell';
import { CardLine, PutAway, Question, Written } from '../kit/lines';
import { useTurnName } from '../wording';
import { BottleAnswer } from './BottleAnswer';
import { SPIN_MS, SpinningBottle } from './SpinningBottle';

/** The member's own spin lasts from the press until the bottle has come to rest. */
function useSpin({ move, sending }: CardContext) {
  const rm = useRm();
  const [slowing, setSlowing] = useState(false);
  useEffect(() => {
    if (!slowing) return;
    const timer = setTimeout(() => setSlowing(false), SPIN_MS);
    return () => clearTimeout(timer);
  }, [slowing]);
  return {
    spinning: slowing || (sending?.type === 'bottle' && sending.action === 'spin'),
    spin: () => move({ type: 'bottle', action: 'spin' }, { onSettled: () => setSlowing(!rm) }),
  };
}

export function BottleCard({ v, ctx, shell }: CardProps<'bottle'>) {
  const { t, lang } = useI18n();
  const turnName = useTurnName(ctx.peerName);
  const { spinning, spin } = useSpin(ctx);
  const { round } = v;
  const name = ctx.peerName;
  const live = v.status === 'active' && !ctx.closed;
  const awaiting = round !== null && round.answer === null && !round.skipped;

  function sub() {
    if (spinning) return t('j8.bottle.spinning');
    if (v.status === 'done') return t('j8.bottle.over');
    if (!live) return undefined;
    if (awaiting) return round.toMe ? t('j8.bottle.toYou') : t('j8.bottle.toThem', { name });
    if (round?.skipped) return t('j8.bottle.skipped');
    return v.nextSpinIsMine ? t('j8.bottle.yourSpin') : t('j8.bottle.nextSpin', { name: turnName });
  }

  function body() {
    if (!round) return null;
    if (round.skipped) return <CardLine>{t('j8.bottle.skippedBody')}</CardLine>;
    const question = round.question[lang];
    if (round.answer !== null) return <Answered question={question} answer={round.answer} own={round.toMe} />;
    return (
      <>
        <Question align="center" testID="j8-bottle-question">
          {question}
        </Question>
        {!live ? null : round.toMe ? (
          <BottleAnswer key={v.rounds} round={`${v.id}.${v.rounds}`} ctx={ctx} />
        ) : (
          <CardLine align="center">{t('j8.bottle.waitAnswer', { name })}</CardLine>
        )}
      </>
    );
  }

  const next = round && !round.skipped ? 'again' : 'spin';
  return (
    <CardShell {...shell} sub={sub()}>
      {(spinning || awaiting || (!round && live)) && (
        <SpinningBottle rounds={v.rounds} toMe={round?.toMe ?? true} />
      )}
      {!spinning && body()}
      {ctx.closed && v.status === 'active' && <PutAway />}
      {live && !spinning && !awaiting && (
        <ActionRow>
          {v.nextSpinIsMine && (
            <CardButton
              label={t(`j8.bottle.${next}`)}
              disabled={ctx.busy}
              onPress={spin}
              testID={`j8-bottle-${next}`}
            />
          )}
          <CardButton
            kind="outline"
            label={t('j8.bottle.done')}
            disabled={ctx.busy}
            onPress={() => ctx.move({ type: 'finish' })}
            testID="j8-bottle-done"
          />
        </ActionRow>
      )}
    </CardShell>
  );
}

function Answered({ question, answer, own }: { question: string; answer: string; own: boolean }) {
  const { c } = useTheme();
  return (
    <View style={styles.answered}>
      <Txt size={13} color="fg2">
        {question}
      </Txt>
      <View
        testID="j8-bottle-answer-text"
        style={[
          styles.bubble,
          { alignSelf: own ? 'flex-end' : 'flex-start', backgroundColor: own ? c.inkButton : c.fill },
        ]}
      >
        <Written color={own ? 'onInkButton' : 'fg'}>{answer}</Written>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  answered: { gap: 8 },
  bubble: { maxWidth: '88%', paddingVertical: 8, paddingHorizontal: 12, borderRadius: 14 },
});
