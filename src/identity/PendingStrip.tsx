import { router } from 'expo-router';
import { StyleSheet, View } from 'react-native';

import type { VerificationStatus } from '@/core/wire/verification';
import { useI18n } from '@/i18n/use-i18n';
import { StatusStrip } from '@/ui/states/StatusStrip';

import { trackPending } from './track-pending';
import { badgeState, useVerification } from './verification-api';
import { VerificationBadge } from './VerificationBadge';

interface PendingStripProps {
  /** A few words and no action. */
  compact?: boolean;
  inset?: boolean;
  /** In place of the cached one. */
  status?: VerificationStatus;
}

/** Where the verification stands; nothing for a verified member. */
export function PendingStrip({ compact = false, inset = true, status: given }: PendingStripProps) {
  const { t } = useI18n();
  const cached = useVerification().data;
  const status = given ?? cached;
  const badge = badgeState(status);
  if (!status || badge === 'verified') return null;

  const noSelfie = status.state === 'unverified';
  const details = {
    label: t('j2b.strip.details'),
    onPress: () => {
      trackPending('details_opened');
      router.push(noSelfie ? '/selfie' : '/verification/review');
    },
  };
  return (
    <View testID="j2b-strip" aria-live="polite" style={inset && styles.inset}>
      <StatusStrip
        lead={<VerificationBadge state={badge} size={20} />}
        text={t(compact ? 'j2b.strip.compact' : `j2b.strip.${noSelfie ? 'unverified' : badge}`)}
        action={compact ? undefined : details}
      />
    </View>
  );
}

const styles = StyleSheet.create({ inset: { paddingHorizontal: 18, paddingTop: 12, paddingBottom: 8 } });
