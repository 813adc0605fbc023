import { View } from 'react-native';

import { useI18n } from '@/i18n/use-i18n';
import { EmptyState } from '@/ui/states/EmptyState';

/** Stands in for any of the points screens while points are switched off. */
export function Paused() {
  const { t } = useI18n();
  return (
    <View style={{ flex: 1, justifyContent: 'center' }}>
      <EmptyState message={t('j11b.paused')} testID="points-paused" />
    </View>
  );
}
