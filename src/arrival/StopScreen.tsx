import { StyleSheet } from 'react-native';

import { useI18n } from '@/i18n/use-i18n';
import { TextLink } from '@/ui/links';
import { Screen } from '@/ui/Screen';
import { useSupportContact } from '@/ui/use-support-contact';

import { StopMessage, type StopMessageProps } from './StopMessage';

interface StopScreenProps extends StopMessageProps {
  testID: string;
  /** In place of the usual words for the way to support. */
  link?: { label: string; testID: string };
}

/** The service lets nobody further here; only support can help. */
export function StopScreen({ testID, link, ...message }: StopScreenProps) {
  const { t } = useI18n();
  const contactSupport = useSupportContact();
  return (
    <Screen scroll testID={testID} gutter={34} gap={14} contentStyle={styles.middle}>
      <StopMessage {...message} />
      <TextLink
        kind="underlined"
        label={t('j1.support.contact')}
        testID="support-link"
        {...link}
        onPress={contactSupport}
      />
    </Screen>
  );
}

const styles = StyleSheet.create({ middle: { flexGrow: 1, justifyContent: 'center' } });
