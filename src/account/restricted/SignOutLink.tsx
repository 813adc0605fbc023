import { useI18n } from '@/i18n/use-i18n';
import { TextLink } from '@/ui/links';
import { LoadingOverlay } from '@/ui/states/LoadingOverlay';
import { useSingleFlight } from '@/ui/use-single-flight';

import { logOut } from '../lifecycle/log-out';

export function SignOutLink() {
  const { t } = useI18n();
  const { busy, run } = useSingleFlight();
  return (
    <>
      <TextLink label={t('j7.settings.logout')} onPress={() => run(logOut)} testID="restricted-log-out" />
      <LoadingOverlay visible={busy} />
    </>
  );
}
