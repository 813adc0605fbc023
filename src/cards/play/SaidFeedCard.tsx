import { router } from 'expo-router';
import { QuotesIcon } from 'phosphor-react-native/src/icons/Quotes';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { useMemberQuery } from '@/core/member-query';
import { useI18n } from '@/i18n/use-i18n';
import { Button } from '@/ui/controls/Button';
import { Icon } from '@/ui/Icon';
import { TextLink } from '@/ui/links';
import { Txt } from '@/ui/Txt';

import { saidQuery } from './play-api';
import { PlayFrame } from './PlayFrame';
import { markSaidCardShown, saidCardShownToday } from './said-day';
import { SaidQuote } from './SaidQuote';

/** Invites to "Who said it?" until the member answers, and then no more that day. */
export function SaidFeedCard({ onDone }: { onDone: () => void }) {
  const { t } = useI18n();
  const [answered] = useState(saidCardShownToday);
  const { data } = useMemberQuery({ ...saidQuery, enabled: !answered });
  if (answered || data?.kind !== 'round') return null;

  const done = () => {
    markSaidCardShown();
    onDone();
  };
  return (
    <PlayFrame top={t('j8.said.card.today')} testID="j8-said-card">
      <View style={styles.label}>
        <Icon as={QuotesIcon} size={18} color="fg2" weight="fill" />
        <Txt size={13} lh={20} weight={700} color="fg2" accessibilityRole="header">
          {t('j8.said.label')}
        </Txt>
      </View>
      <SaidQuote quote={data.quote} size={19} lh={32} weight={500} />
      <Txt size={13.5} lh={22} color="fg2">
        {t('j8.said.card.line')}
      </Txt>
      <View style={styles.actions}>
        <Button
          kind="coral"
          size={48}
          label={t('j8.said.card.guess')}
          onPress={() => {
            done();
            router.push('/games/said');
          }}
          testID="j8-said-card-guess"
        />
        <TextLink kind="skip" label={t('j8.said.card.later')} onPress={done} testID="j8-said-card-later" />
      </View>
    </PlayFrame>
  );
}

const styles = StyleSheet.create({
  label: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  actions: { gap: 4, marginBottom: -8 },
});
