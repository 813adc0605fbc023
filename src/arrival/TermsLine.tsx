import { useRouter } from 'expo-router';

import { track } from '@/core/telemetry/analytics';
import { useI18n } from '@/i18n/use-i18n';
import { InlineLink } from '@/ui/links';
import { Txt } from '@/ui/Txt';

/** Stands under every way into the app. */
export function TermsLine({ testID = 'terms-line' }: { testID?: string }) {
  const { t } = useI18n();
  const router = useRouter();
  const read = () => {
    track('terms_link_open');
    router.push('/terms');
  };
  return (
    <Txt v="legal" color="fg3" align="center" testID={testID}>
      {t('j1.terms.lead')}
      {/* The link goes to the next line as a whole. */}
      <InlineLink onPress={read}>{t('j1.terms.link').replaceAll(' ', '\u00a0')}</InlineLink>
      {t('j1.terms.tail')}
    </Txt>
  );
}
