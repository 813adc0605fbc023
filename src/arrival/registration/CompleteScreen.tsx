import { useRouter } from 'expo-router';
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { useRegistration } from '@/core/registration-api';
import { ltr } from '@/i18n/bidi';
import { useI18n } from '@/i18n/use-i18n';
import { onHardwareBack } from '@/platform/back-button';
import { refreshMe } from '@/profile-setup/profile-api';
import { Mark } from '@/ui/brand';
import { Button } from '@/ui/controls/Button';
import { Dg, type DgName } from '@/ui/glyphs/glyphs';
import { RowChevron } from '@/ui/glyphs/small-glyphs';
import { PressableScale } from '@/ui/PressableScale';
import { Txt } from '@/ui/Txt';

import { changeDraft, useAdoptServerReferral, useRegistrationDraft, type RegistrationDraft } from './draft';
import { enterApp } from './enter-app';
import { GlyphTile } from './kit/GlyphTile';
import { RegCard } from './kit/RegCard';
import { RegScreen } from './kit/RegScreen';
import { applyReferral, referralPending } from './referral';
import { useMemberStep } from './use-member-step';

/** The account is ready: what the referral brought, what could come next, and the way into the app. */
export function CompleteScreen() {
  useMemberStep();
  const { t } = useI18n();
  const router = useRouter();
  const draft = useRegistrationDraft();
  // The landing clears the draft, but the reward stays on show while the app comes in.
  const [referral, setReferral] = useState(draft);
  if (draft.referralCode && draft !== referral) setReferral(draft);
  const reward = rewardOf(referral);
  useAdoptServerReferral(useRegistration().data?.referral);

  useEffect(() => {
    void refreshMe();
    // Should the app end here, the next to sign up on this phone must not find the number.
    changeDraft({ phone: '' });
    if (useRegistrationDraft.getState().referralState === null) void applyReferral();
    // Also while a screen lies above this one.
    return onHardwareBack(() => true);
  }, []);

  return (
    <RegScreen
      testID={reward === 'pending' ? 'signup-complete-pending' : 'signup-complete'}
      footer={<Button label={t('j1.reg.done.go')} onPress={() => enterApp()} testID="complete-go" />}
    >
      <View style={styles.space} />
      <View style={styles.greeting}>
        <Mark size={72} coralDot={false} label={null} />
        <Txt size={26} lh={39} weight={900} align="center" accessibilityRole="header">
          {t('j1.reg.done.title')}
        </Txt>
        <Txt color="fg2" align="center">
          {t('j1.reg.done.tagline')}
        </Txt>
      </View>
      {reward && <RewardCard paid={reward === 'paid'} code={referral.referralCode} />}
      <RegCard gap={2}>
        <Txt size={13} lh={22} weight={700} color="fg2">
          {t('j1.reg.done.next')}
        </Txt>
        <NextStep
          glyph="shield"
          label={t('j1.reg.done.selfie')}
          onPress={() => router.push('/signup/verify-later')}
          testID="complete-selfie"
        />
        <NextStep
          glyph="gallery"
          label={t('j1.reg.done.photos')}
          onPress={() => enterApp('/profile/photos')}
          testID="complete-photos"
        />
        <NextStep
          glyph="edit"
          label={t('j1.reg.done.profile')}
          onPress={() => enterApp('/profile/setup')}
          testID="complete-profile"
        />
      </RegCard>
      <View style={styles.space} />
    </RegScreen>
  );
}

function rewardOf({ referralCode: code, referralState: state, referralCheck: check }: RegistrationDraft) {
  if (!code) return null;
  if (state === 'ATTRIBUTED' || state === 'REWARDED') return 'paid';
  return referralPending(state, check ?? 'unavailable') ? 'pending' : null;
}

function RewardCard({ paid, code }: { paid: boolean; code: string }) {
  const { t } = useI18n();
  return (
    <RegCard>
      <View testID={paid ? 'complete-reward' : 'complete-reward-pending'} style={styles.reward}>
        <GlyphTile glyph={paid ? 'gift' : 'clock'} size={48} />
        <View style={styles.texts}>
          <Txt size={15} lh={24} weight={700}>
            {t(paid ? 'j1.reg.done.reward' : 'j1.reg.done.pendingTitle')}
          </Txt>
          <Txt size={13} lh={22} color="fg2">
            {paid ? t('j1.reg.done.rewardBody') : t('j1.reg.done.pendingBody', { code: ltr(code) })}
          </Txt>
        </View>
      </View>
    </RegCard>
  );
}

interface NextStepProps {
  glyph: DgName;
  label: string;
  onPress: () => void;
  testID: string;
}

function NextStep({ glyph, label, onPress, testID }: NextStepProps) {
  return (
    <PressableScale accessibilityLabel={label} onPress={onPress} testID={testID} style={styles.row}>
      <Dg name={glyph} size={20} />
      <Txt size={15} style={styles.texts}>
        {label}
      </Txt>
      <RowChevron />
    </PressableScale>
  );
}

const styles = StyleSheet.create({
  space: { flex: 1 },
  greeting: { alignItems: 'center', gap: 6, marginBottom: 8 },
  reward: { flexDirection: 'row', gap: 12 },
  texts: { flex: 1 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: 48 },
});
