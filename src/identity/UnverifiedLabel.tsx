import { useI18n } from '@/i18n/use-i18n';

import { VerificationPill } from './VerificationPill';

/** What others see under the name of a member who isn't verified yet. */
export function UnverifiedLabel({ testID }: { testID?: string }) {
  const { t } = useI18n();
  return (
    <VerificationPill
      state="pending"
      label={t('j2b.label.unverified')}
      testID={testID}
      style={{ alignSelf: 'flex-start', minHeight: 24 }}
    />
  );
}
