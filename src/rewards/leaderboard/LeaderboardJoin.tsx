import { useState } from 'react';

import { useI18n } from '@/i18n/use-i18n';
import { useVerification } from '@/identity/verification-api';
import { VerifyFirstSheet } from '@/identity/VerifyFirstSheet';
import { firstLoadState } from '@/shell/first-load';
import { NetworkErrorView } from '@/shell/NetworkErrorView';
import { PushedHeader } from '@/ui/controls/headers';
import { Screen } from '@/ui/Screen';
import { useGoBack } from '@/ui/use-go-back';

import { JoinForm } from './JoinForm';

/** Only a verified member can join the board. A status that can't be read turns nobody away: the service decides. */
export function LeaderboardJoin() {
  const { t } = useI18n();
  const goBack = useGoBack('/leaderboard');
  const verification = useVerification();
  const [left, setLeft] = useState(false);

  const { data, status } = verification;
  const unverified = data !== undefined && data.state !== 'verified';
  const waiting = status === 'pending';
  if (!waiting && !unverified) return <JoinForm onLeave={goBack} />;

  return (
    <>
      <Screen testID="board-join-screen">
        <PushedHeader title={t('j11b.lb.title')} mark={false} />
        {firstLoadState(verification) === 'network' && (
          <NetworkErrorView error={verification.error} onRetry={() => void verification.refetch()} />
        )}
      </Screen>
      <VerifyFirstSheet
        open={unverified && !left}
        action="leaderboard"
        onClose={() => {
          setLeft(true);
          goBack();
        }}
      />
    </>
  );
}
