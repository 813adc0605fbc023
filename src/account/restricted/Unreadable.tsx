import { router } from 'expo-router';

import { useI18n } from '@/i18n/use-i18n';
import { TextLink } from '@/ui/links';
import { Screen } from '@/ui/Screen';
import { EmptyState } from '@/ui/states/EmptyState';

import { SignOutLink } from './SignOutLink';

/** How the account stands couldn't be asked. */
export function Unreadable({ onRetry }: { onRetry: () => void }) {
  const { t } = useI18n();
  return (
    <Screen scroll testID="restricted-unreadable" contentStyle={{ flexGrow: 1, justifyContent: 'center' }}>
      <EmptyState
        message={t('common.errorGeneric')}
        action={{ label: t('j7.u.retry'), onPress: onRetry, testID: 'restricted-retry' }}
        footer={
          <>
            <TextLink
              label={t('j7.row.help')}
              onPress={() => router.push('/help')}
              testID="restricted-help"
            />
            <SignOutLink />
          </>
        }
      />
    </Screen>
  );
}
