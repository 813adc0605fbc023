import { useLocalSearchParams } from 'expo-router';
import { StyleSheet, View } from 'react-native';

import { useMe } from '@/core/me';
import type { VerificationState, VerificationStatus } from '@/core/wire/verification';
import { useI18n } from '@/i18n/use-i18n';
import { HowReviewLink } from '@/identity/HowReviewLink';
import { InterestWhileUnderSheet } from '@/identity/InterestWhileUnderSheet';
import { OwnVerificationHero } from '@/identity/OwnVerificationHero';
import { PendingStrip } from '@/identity/PendingStrip';
import { ReminderInfoCard } from '@/identity/ReminderInfoCard';
import { RetakeButton } from '@/identity/RetakeButton';
import { badgeState } from '@/identity/verification-api';
import { VerifyFirstSheet } from '@/identity/VerifyFirstSheet';
import { WhatChanges } from '@/identity/WhatChanges';
import { PushedHeader, TabRootHeader } from '@/ui/controls/headers';
import { Dg } from '@/ui/glyphs/glyphs';
import { Screen } from '@/ui/Screen';
import { useTheme } from '@/ui/theme';

const STATES: VerificationState[] = [
  'unverified',
  'pending',
  'human_review',
  'rejected_1',
  'rejected_2',
  'verified',
];

const nothing = () => undefined;

/** That state alone; undefined leaves the pieces to the member's own. */
function statusOf(name: string | undefined): VerificationStatus | undefined {
  const state = STATES.find((each) => each === name);
  return (
    state && {
      state,
      reasonCode: null,
      submittedAt: null,
      decidedAt: null,
      expectedHours: null,
      canEscalate: false,
      reason: null,
      verificationId: null,
      rejections: 0,
      escalated: false,
    }
  );
}

/** What a member sees until they are verified, in any state: /dev/j2b?view=hero&state=pending */
export function J2bPreview() {
  const { view, state, name } = useLocalSearchParams<{ view?: string; state?: string; name?: string }>();
  const status = statusOf(state);
  if (view === 'remind') return <Remind />;
  if (view === 'hero') return <Hero status={status} />;
  return <Strip view={view} status={status} name={name} />;
}

interface StripProps {
  view: string | undefined;
  status: VerificationStatus | undefined;
  name: string | undefined;
}

function Strip({ view, status, name }: StripProps) {
  const { c } = useTheme();
  const sheet = view === 'sheet';
  const message = view === 'message';
  const filter = (
    <View style={styles.filter}>
      <Dg name="filter" size={24} />
    </View>
  );
  return (
    <Screen tabRoot testID="j2b-preview">
      <View style={styles.band}>
        <TabRootHeader trailing={filter} />
      </View>
      <PendingStrip inset={false} compact={sheet || message} status={status} />
      <View style={[styles.panel, { backgroundColor: c.well }]} />
      <InterestWhileUnderSheet open={sheet} name={name} onClose={nothing} onSend={nothing} />
      <VerifyFirstSheet open={message} action="message" status={status} onClose={nothing} />
    </Screen>
  );
}

function Remind() {
  const { t } = useI18n();
  return (
    <Screen testID="j2b-preview" footer={<RetakeButton />}>
      <PushedHeader title={t('j2.consent.notifications')} />
      <ReminderInfoCard />
    </Screen>
  );
}

function Hero({ status }: { status: VerificationStatus | undefined }) {
  const { t } = useI18n();
  const me = useMe().data;
  const badge = badgeState(status ?? me?.verification);
  const { first_name: name = '', age } = me?.profile ?? {};
  const photos = me?.photos ?? [];
  const photo = photos.find(({ position }) => position === 0) ?? photos.at(0);
  const open = badge !== 'verified';
  return (
    <Screen tabRoot testID="j2b-preview" footer={open && <HowReviewLink />}>
      <TabRootHeader />
      <OwnVerificationHero
        state={badge}
        name={age ? t('j2b.nameAge', { name: name ?? '', age }) : (name ?? '')}
        photoUrl={photo?.url}
      />
      {open && <WhatChanges />}
    </Screen>
  );
}

const styles = StyleSheet.create({
  band: { height: 28, justifyContent: 'center' },
  filter: { alignItems: 'center', justifyContent: 'center', width: 44, height: 44 },
  panel: { flex: 1, borderRadius: 22 },
});
