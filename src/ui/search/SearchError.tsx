import { useI18n } from '@/i18n/use-i18n';

import { SearchMessage } from './SearchMessage';

interface SearchErrorProps {
  offline: boolean;
  onRetry: () => void;
  testID: string;
}

export function SearchError({ offline, onRetry, testID }: SearchErrorProps) {
  const { t } = useI18n();
  const reason = offline ? 'search.offline' : 'search.error';
  return (
    <SearchMessage
      testID={testID}
      title={t(`${reason}.title`)}
      body={t(`${reason}.body`)}
      action={{ label: t('search.retry'), onPress: onRetry, testID: `${testID}-retry` }}
    />
  );
}
