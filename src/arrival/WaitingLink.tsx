import { useI18n } from '@/i18n/use-i18n';
import { ArcLoader } from '@/ui/controls/loaders';
import { TextLink } from '@/ui/links';

interface WaitingLinkProps {
  label: string;
  onPress: () => void;
  disabled: boolean;
  /** What it asked for is on its way. */
  waiting: boolean;
  testID: string;
}

/** A link for what the service takes a while to do. */
export function WaitingLink({ waiting, ...link }: WaitingLinkProps) {
  const { t } = useI18n();
  if (!waiting) return <TextLink kind="underlined" {...link} />;
  // As tall as the link.
  return (
    <ArcLoader size={20} label={t('common.loading')} style={{ alignSelf: 'center', marginVertical: 11 }} />
  );
}
