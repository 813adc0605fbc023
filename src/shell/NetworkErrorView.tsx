import { StyleSheet, View } from 'react-native';

import { NetworkError } from '@/core/errors';
import { readMissing } from '@/core/query-client';
import { useI18n } from '@/i18n/use-i18n';
import { useErrorCopy } from '@/ui/overlay/error-copy';
import { EmptyState } from '@/ui/states/EmptyState';
import { useTheme } from '@/ui/theme';

import { LightsScene } from './scenes/LightsScene';

interface NetworkErrorViewProps {
  /** None while the request waits for the network. */
  error: unknown;
  onRetry: () => void;
  testID?: string;
}

/** Takes a screen's place while its first answer can't be had. */
export function NetworkErrorView({ error, onRetry, testID = 'network-error' }: NetworkErrorViewProps) {
  const { t } = useI18n();
  const { c } = useTheme();
  const copyOf = useErrorCopy();
  function retry() {
    onRetry();
    readMissing();
  }
  const failure = error ?? new NetworkError('offline');
  return (
    <View testID={testID} style={[styles.view, { backgroundColor: c.canvas }]}>
      <EmptyState
        illustration={failure instanceof NetworkError ? <LightsScene /> : undefined}
        message={copyOf(failure).text}
        // Also after a refusal: what stood in the way may have gone meanwhile.
        action={{ label: t('common.retry'), onPress: retry, testID: 'network-retry' }}
      />
    </View>
  );
}

const styles = StyleSheet.create({ view: { flex: 1, justifyContent: 'center' } });
