import { useIsFocused, useLocalSearchParams } from 'expo-router';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated from 'react-native-reanimated';

import type { InterestedPerson } from '@/core/wire/interest';
import { useI18n } from '@/i18n/use-i18n';
import { trackPending } from '@/identity/track-pending';
import { useVerifyGate } from '@/identity/use-verify-gate';
import { useScreenshotGuard } from '@/safety/screenshot-guard';
import { shotGuardOf } from '@/safety/shot-rules';
import { firstLoadView, useFirstLoad } from '@/shell/first-load';
import { NetworkErrorView } from '@/shell/NetworkErrorView';
import { PushedHeader } from '@/ui/controls/headers';
import { feedback } from '@/ui/feedback';
import { DG } from '@/ui/glyphs/glyphs';
import { Icon } from '@/ui/Icon';
import { riseItem, useRm } from '@/ui/motion';
import { Screen } from '@/ui/Screen';
import { EmptyState } from '@/ui/states/EmptyState';
import { LoadingOverlay } from '@/ui/states/LoadingOverlay';
import { Txt } from '@/ui/Txt';

import { inOrder } from './interested-order';
import { UnverifiedCard, VerifiedRow } from './interested-rows';
import { useInterested } from './lists-api';
import { readWaits, rememberWait, waitKey } from './waits';

/** Who waits for the member's answer: the only place where people not yet verified are met. */
export function Recipient() {
  const { member } = useLocalSearchParams<{ member?: string }>();
  const { t } = useI18n();
  const rm = useRm();
  const focused = useIsFocused();
  const query = useInterested();
  const view = firstLoadView(useFirstLoad(query));
  const [waits, setWaits] = useState(() => readWaits());
  const { guard, sheet } = useVerifyGate();

  const people = inOrder(query.data?.people ?? [], member);
  const waiting = (person: InterestedPerson) => waitKey(person) in waits;
  const highlighted = people.find((person) => !person.verified && !waiting(person));
  const { protect, name } = shotGuardOf(people);
  const notice = useScreenshotGuard(protect, name);

  function wait(person: InterestedPerson) {
    feedback('select');
    trackPending('recipient_wait');
    setWaits(rememberWait(person));
  }

  return (
    <Screen scroll testID="verify-recipient" contentStyle={styles.page}>
      <PushedHeader title={t('j2b.recipient.title')} />
      <LoadingOverlay visible={view === 'skeleton' && focused} />
      {view === 'network' && (
        <NetworkErrorView
          error={query.error}
          onRetry={() => void query.refetch()}
          testID="verify-recipient-error"
        />
      )}
      {view === 'content' && !people.length && (
        <View style={styles.empty}>
          <EmptyState message={t('j2b.recipient.empty')} testID="verify-recipient-empty" />
        </View>
      )}
      {people.map((person, index) => (
        <Animated.View key={person.id} entering={riseItem(rm, index)}>
          {person.verified ? (
            <VerifiedRow person={person} />
          ) : (
            <UnverifiedCard
              person={person}
              waiting={waiting(person)}
              highlighted={person === highlighted}
              guard={guard}
              onWait={() => wait(person)}
            />
          )}
        </Animated.View>
      ))}
      {view !== 'network' && (
        <View style={styles.footer}>
          <Icon as={DG.shield} size={18} color="fg3" />
          <Txt v="caption" color="fg3" style={styles.note}>
            {t('j2b.recipient.footer')}
          </Txt>
        </View>
      )}
      {sheet}
      {notice}
    </Screen>
  );
}

const styles = StyleSheet.create({
  page: { flexGrow: 1 },
  empty: { flexGrow: 1, justifyContent: 'center' },
  footer: { flexDirection: 'row', gap: 8, marginTop: 'auto', paddingTop: 12 },
  note: { flex: 1 },
});
