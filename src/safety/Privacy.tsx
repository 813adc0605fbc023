import { router } from 'expo-router';
import { ChecksIcon } from 'phosphor-react-native/src/icons/Checks';
import { GhostIcon } from 'phosphor-react-native/src/icons/Ghost';
import { HandTapIcon } from 'phosphor-react-native/src/icons/HandTap';
import { View } from 'react-native';

import { useAccountState } from '@/core/account-api';
import { useI18n } from '@/i18n/use-i18n';
import { DG } from '@/ui/glyphs/glyphs';
import { PageScreen } from '@/ui/page-scaffolds';

import { RoomyLinkRow } from './kit';
import { PrivacySwitch } from './PrivacySwitch';
import { usePrivacy } from './safety-api';
import { incognitoText } from './standing';

export function Privacy() {
  const { t } = useI18n();
  const privacy = usePrivacy().data;
  const account = useAccountState().data;
  // The service then hides the profile, whatever its own switch says.
  const away = Boolean(account?.paused || account?.deletionDueAt);
  return (
    <PageScreen title={t('j6.privacy.title')} testID="privacy">
      <View>
        <PrivacySwitch
          name="showInDiscover"
          focusId="show"
          icon={DG.eye}
          label={t('j6.privacy.show')}
          sub={t(away ? 'j7.pause.sub' : 'j6.privacy.showSub')}
          disabled={away}
        />
        <PrivacySwitch
          name="readReceipts"
          focusId="receipts"
          icon={ChecksIcon}
          label={t('j6.privacy.receipts')}
          sub={t('j6.privacy.receiptsSub')}
        />
        <PrivacySwitch
          name="screenshotProtect"
          focusId="screenshot"
          icon={DG['eye-off']}
          label={t('j6.privacy.blur')}
          sub={t('j6.privacy.blurSub')}
        />
        <RoomyLinkRow
          icon={GhostIcon}
          label={t('j6.incognito.title')}
          value={t(incognitoText(privacy))}
          onPress={() => router.push('/safety/incognito')}
          testID="privacy-incognito-link"
        />
        <PrivacySwitch
          name="usageAnalytics"
          focusId="usage"
          icon={HandTapIcon}
          label={t('j6.privacy.usage')}
          sub={t('j6.privacy.usageSub')}
        />
      </View>
    </PageScreen>
  );
}
