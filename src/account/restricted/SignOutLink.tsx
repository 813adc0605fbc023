import { useState } from 'react';

import { useI18n } from '@/i18n/use-i18n';
import { TextLink } from '@/ui/links';
import { LoadingOverlay } from '@/ui/states/LoadingOverlay';
import { useSingleFlight } from '@/ui/use-single-flight';

import { logOut } from '../lifecycle/log-out';
import { LogoutDialog } from '../lifecycle/LogoutDialog';
import { hasUnsent } from '../lifecycle/use-unsent-note';

/** Asks only where something would be lost. */
export function SignOutLink() {
  const { t } = useI18n();
  const { busy, run } = useSingleFlight();
  const [asking, setAsking] = useState(false);
  const press = () => (hasUnsent() ? setAsking(true) : run(logOut));
  return (
    <>
      <TextLink label={t('j7.settings.logout')} onPress={press} testID="restricted-log-out" />
      <LoadingOverlay visible={busy} />
      <LogoutDialog open={asking} onClose={() => setAsking(false)} />
    </>
  );
}
