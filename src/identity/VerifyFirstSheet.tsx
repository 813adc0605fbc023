import type { VerificationStatus } from '@/core/wire/verification';
import { useI18n } from '@/i18n/use-i18n';
import { Button } from '@/ui/controls/Button';

import { ExplainerSheet } from './ExplainerSheet';
import { retakeSelfie } from './routing';
import { needsSelfie } from './status-rules';
import { trackPending } from './track-pending';
import { useVerification } from './verification-api';
import { WhatChanges } from './WhatChanges';

interface VerifyFirstSheetProps {
  open: boolean;
  onClose: () => void;
  action?: 'message' | 'leaderboard';
  /** In place of the cached one. */
  status?: VerificationStatus;
}

/** Says what opens only once the member is verified, and offers the selfie where one is missing. */
export function VerifyFirstSheet({ open, onClose, action = 'message', status }: VerifyFirstSheetProps) {
  const { t } = useI18n();
  const cached = useVerification().data;
  const now = status ?? cached;
  const missing = needsSelfie(now);
  const selfieKey = now?.state === 'unverified' ? 'j1.reg.done.selfie' : 'j2b.remind.cta';

  function confirm() {
    trackPending(`explainer_${action}`);
    onClose();
    if (missing) retakeSelfie();
  }

  return (
    <ExplainerSheet
      open={open}
      onClose={onClose}
      title={t(`j2b.sheet.${action}Title`)}
      body={t('j2b.sheet.body')}
      testID="j2b-sheet"
    >
      <WhatChanges />
      <Button
        kind="ink"
        label={t(missing ? selfieKey : 'j2b.sheet.ok')}
        onPress={confirm}
        testID="j2b-sheet-ok"
      />
    </ExplainerSheet>
  );
}
