import { useLocalSearchParams } from 'expo-router';

import { useI18n } from '@/i18n/use-i18n';
import { refreshMe } from '@/profile-setup/profile-api';
import { Photos } from '@/profile-setup/steps/photos/Photos';
import { StepNavProvider } from '@/profile-setup/wizard/step-nav';

import { editNav } from './sections';
import { WithMe } from './WithMe';

export function PhotoManager() {
  const { move } = useLocalSearchParams<{ move?: string }>();
  const title = useI18n().t('j3.photos.title');
  return (
    <WithMe title={title} offlineTestID="step-photos-offline">
      {(me) => (
        <StepNavProvider value={{ ...editNav(title), coralMark: true }}>
          <Photos me={me} commit={refreshMe} moveFirst={move} />
        </StepNavProvider>
      )}
    </WithMe>
  );
}
