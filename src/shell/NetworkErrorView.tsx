import { StyleSheet, View } from 'react-native';

import { useI18n } from '@/i18n/use-i18n';
import { EmptyState } from '@/ui/states/EmptyState';
import { useTheme } from '@/ui/theme';

import { LightsScene } from './scenes/LightsScene';

interface NetworkErrorViewProps {
  onRetry: () => void;
  testID?: string;
}

/** Takes a screen's place while its first answer can't be had. */
export function NetworkErrorView({ onRetry, testID = 'network-error' }: NetworkErrorViewProps) {
  const { t } = useI18n();
  const { c } = useTheme();
  return (
    <View testID={testID} style={[styles.view, { backgroundColor: c.canvas }]}>
      <EmptyState
        illustration={<LightsScene />}
        message={t('j9.network.body')}
        action={{ label: t('common.retry'), onPress: onRetry, testID: 'network-retry' }}
      />
    </View>
  );
}

const styles = StyleSheet.create({ view: { flex: 1, justifyContent: 'center' } });
