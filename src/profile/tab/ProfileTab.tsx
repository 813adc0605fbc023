import { View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { useAccountState } from '@/core/account-api';
import { useMe } from '@/core/me';
import { ownPhoto } from '@/core/profile/completeness';
import type { MyProfile } from '@/core/wire/profile';
import { useI18n } from '@/i18n/use-i18n';
import { HowReviewLink } from '@/identity/HowReviewLink';
import { OwnVerificationHero } from '@/identity/OwnVerificationHero';
import { retakeSelfie } from '@/identity/routing';
import { badgeState } from '@/identity/verification-api';
import { WhatChanges } from '@/identity/WhatChanges';
import { HeaderPointsChip } from '@/rewards/HeaderPointsChip';
import { usePointsSummary } from '@/rewards/points-api';
import { FirstLoadGate } from '@/shell/FirstLoadGate';
import { SkeletonBox, SkeletonGroup } from '@/ui/accents/skeletons';
import { Button } from '@/ui/controls/Button';
import { TabRootHeader } from '@/ui/controls/headers';
import { Screen } from '@/ui/Screen';
import { useStage } from '@/ui/Stage';

import { InsightsBlock } from '../insights/InsightsBlock';
import { nameAge } from '../lines';
import { EditButton } from './EditButton';
import { PausedTab } from './PausedTab';
import { Rows } from './Rows';
import { VerifiedHead } from './VerifiedHead';

export function ProfileTab() {
  const me = useMe();
  const account = useAccountState();
  const points = usePointsSummary().data;
  const { top } = useSafeAreaInsets();

  function refresh() {
    void me.refetch();
    void account.refetch();
  }

  const paused = !!account.data?.paused && !account.data.deletionDueAt;
  useStage(paused);
  if (paused) return <PausedTab onRefresh={refresh} />;
  return (
    <Screen
      scroll
      tabRoot
      gap={8}
      reselectTab="profile"
      onTabRefresh={refresh}
      testID="j7-profile"
      // The mark and the points stand where the other tabs have them.
      contentStyle={{ flexGrow: 1, paddingTop: top + 3 }}
    >
      <TabRootHeader trailing={points?.enabled && <HeaderPointsChip testID="j7-points-chip" />} />
      <FirstLoadGate query={me} skeleton={<ProfileSkeleton />} testID="j7-profile-error">
        {me.data && <ProfileBody me={me.data} />}
      </FirstLoadGate>
    </Screen>
  );
}

function ProfileBody({ me }: { me: MyProfile }) {
  const { t, lang } = useI18n();
  const state = badgeState(me.verification);
  const noSelfie = me.verification.state === 'unverified';
  return (
    <>
      {state === 'verified' ? (
        <VerifiedHead me={me} />
      ) : (
        <View style={{ gap: 12 }}>
          <OwnVerificationHero
            name={nameAge(lang, me.profile?.first_name, me.profile?.age)}
            photoUrl={ownPhoto(me)}
            state={state}
            label={noSelfie ? t('j2b.label.unverified') : undefined}
          />
          <View style={{ alignSelf: 'center' }}>
            <EditButton />
          </View>
          <WhatChanges testID="j7-what-changes" />
          {noSelfie ? (
            <Button label={t('j1.reg.done.selfie')} onPress={retakeSelfie} testID="j7-take-selfie" />
          ) : (
            <HowReviewLink />
          )}
        </View>
      )}
      <InsightsBlock />
      <Rows />
    </>
  );
}

function ProfileSkeleton() {
  return (
    <SkeletonGroup>
      <View style={{ gap: 8 }}>
        <SkeletonBox width={140} height={38} radius={8} />
        <SkeletonBox width="100%" height={128} radius={20} />
        <SkeletonBox width="100%" height={44} radius={12} />
      </View>
    </SkeletonGroup>
  );
}
