import { router } from 'expo-router';

import { useI18n } from '@/i18n/use-i18n';
import { TextLink } from '@/ui/links';

import { trackPending } from './track-pending';

export function HowReviewLink() {
  const { t } = useI18n();
  return (
    <TextLink
      label={t('j2b.howReview')}
      align="start"
      onPress={() => {
        trackPending('review_info_opened');
        router.push('/verification/review');
      }}
      testID="j2b-how-review"
      style={{ minHeight: 44 }}
    />
  );
}
