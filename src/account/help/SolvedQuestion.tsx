import { StyleSheet, View } from 'react-native';
import Animated from 'react-native-reanimated';

import { confirmed } from '@/core/confirmed';
import { useI18n } from '@/i18n/use-i18n';
import { Card } from '@/ui/Card';
import { Button } from '@/ui/controls/Button';
import { rise, useRm } from '@/ui/motion';
import { useApiErrorToast } from '@/ui/overlay/error-copy';
import { Txt } from '@/ui/Txt';
import { useSingleFlight } from '@/ui/use-single-flight';

import { editThread, supportApi } from './support-api';

/** Asks whether the team's answer helped. */
export function SolvedQuestion({ id, onUnsolved }: { id: string; onUnsolved: () => void }) {
  const { t } = useI18n();
  const rm = useRm();
  const showError = useApiErrorToast();
  const { busy, run } = useSingleFlight();

  async function resolve(solved: boolean): Promise<void> {
    const resolution = solved ? 'solved' : 'unsolved';
    await confirmed(
      supportApi.resolve(id, solved),
      () => supportApi.thread(id),
      (thread) => thread.resolution === resolution,
    );
    if (!solved) onUnsolved();
    editThread(id, ({ state }) => ({ resolution, state: solved ? 'closed' : state }));
  }
  const answer = (solved: boolean) => run(() => resolve(solved).catch((error: unknown) => showError(error)));

  return (
    <Animated.View entering={rise(rm)}>
      <Card edged gap={12} testID="ticket-solved">
        <Txt v="rowLabelStrong">{t('j7.ticket.solved')}</Txt>
        <View style={styles.answers}>
          <Button
            kind="ink"
            size={48}
            width="flex"
            style={styles.answer}
            label={t('j7.ticket.yes')}
            disabled={busy}
            onPress={() => answer(true)}
            testID="ticket-solved-yes"
          />
          <Button
            kind="outline"
            size={48}
            width="flex"
            style={styles.answer}
            label={t('j7.ticket.no')}
            disabled={busy}
            onPress={() => answer(false)}
            testID="ticket-solved-no"
          />
        </View>
      </Card>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  answers: { flexDirection: 'row', flexWrap: 'wrap', gap: 10 },
  // Side by side, unless large letters need the whole width.
  answer: { flexBasis: 'auto', minWidth: '47%' },
});
