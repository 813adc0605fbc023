import { useI18n } from '@/i18n/use-i18n';

import { ErrorScene } from '../scenes/ErrorScene';

import { GateScreen } from './GateScreen';

interface ErrorGateProps {
  onRetry: () => void;
  onSupport: () => void;
  onBack?: () => boolean;
}

/** A fault of ours, with a way to try again and a way to tell us. */
export function ErrorGate({ onRetry, onSupport, onBack }: ErrorGateProps) {
  const { t } = useI18n();
  return (
    <GateScreen
      testID="gate-error"
      scene={<ErrorScene />}
      title={t('j9.generic.title')}
      body={t('j9.generic.body')}
      primary={{ label: t('common.retry'), testID: 'gate-error-retry', onPress: onRetry }}
      link={{ label: t('j9.generic.support'), testID: 'gate-error-support', onPress: onSupport }}
      onBack={onBack}
    />
  );
}
