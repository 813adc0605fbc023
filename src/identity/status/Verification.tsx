import { router, useIsFocused, useLocalSearchParams } from 'expo-router';
import { useEffect, useEffectEvent } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated from 'react-native-reanimated';

import { seenHints } from '@/core/hints';
import { useMe } from '@/core/me';
import { useI18n } from '@/i18n/use-i18n';
import { goToAnchor } from '@/shell/anchor';
import { FirstLoadGate } from '@/shell/FirstLoadGate';
import { ArcLoader } from '@/ui/controls/loaders';
import { DL, fadeIn, useRm } from '@/ui/motion';
import { useStage } from '@/ui/Stage';

import { Column } from '../Column';
import { backOrAnchor, HINT, toDiscover } from '../routing';
import { screenFor } from '../status-rules';
import { useWayOut } from '../use-way-out';
import { useVerification } from '../verification-api';
import { Human } from './Human';
import { IdentityHeader } from './IdentityHeader';
import { Pending } from './Pending';
import { Rejected, RejectedDefault } from './Rejected';

/** As a stage of the first steps, with a way on and none back. */
export const VerificationStage = () => <Verification pushed={false} />;

/** As it is opened from inside the app. */
export const VerificationReview = () => <Verification pushed />;

/** Follows the status: shows where it stands, or sends the member on when there is nothing to wait for. */
function Verification({ pushed }: { pushed: boolean }) {
  const { t } = useI18n();
  const rm = useRm();
  const { from } = useLocalSearchParams<{ from?: string }>();
  const focused = useIsFocused();
  const leave = useWayOut();
  const me = useMe().data;
  const query = useVerification();
  const status = query.data;
  const view = status && (screenFor(status) ?? 'rejected');
  const close = () => leave(backOrAnchor);
  useStage(view);

  const moveOn = useEffectEvent(leave);
  useEffect(() => {
    if (!focused) return;
    if (view === 'selfie') moveOn(() => router.replace('/selfie'));
    if (view === 'verified') moveOn((inFront) => celebrateOnce(pushed, inFront));
  }, [view, focused, pushed]);

  if (view === 'pending') {
    const onboarding = me ? !me.onboarding.onboarded : !pushed;
    return (
      <Pending onboarding={onboarding} pushed={pushed} onClose={close} onContinue={() => leave(toDiscover)} />
    );
  }
  if (view === 'human') return <Human onClose={close} />;
  if (status && view === 'rejected') {
    const Layout = from === 'notification' ? Rejected : RejectedDefault;
    return <Layout reason={status.reasonCode} onClose={close} />;
  }

  // Blank for the moment that a read or a redirect mostly takes; one that takes longer leaves a way out.
  const loader = <ArcLoader label={t('common.loading')} style={styles.loader} />;
  return (
    <Column testID="verification-waiting">
      <Animated.View entering={fadeIn(rm, { delay: DL.loaderAfter })}>
        <IdentityHeader onBack={close} />
      </Animated.View>
      <View style={styles.rest}>
        <FirstLoadGate query={query} skeleton={loader}>
          {null}
        </FirstLoadGate>
      </View>
    </Column>
  );
}

async function celebrateOnce(pushed: boolean, inFront: () => boolean): Promise<void> {
  const seen = await seenHints();
  if (!inFront()) return;
  if (!seen.includes(HINT.verified)) router.replace('/verification/verified');
  else await (pushed ? backOrAnchor() : goToAnchor());
}

const styles = StyleSheet.create({
  rest: { flex: 1, justifyContent: 'center' },
  loader: { alignSelf: 'center' },
});
