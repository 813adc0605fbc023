import { CaretLeftIcon } from 'phosphor-react-native/src/icons/CaretLeft';
import { View } from 'react-native';

import { useI18n } from '@/i18n/use-i18n';
import { Mark } from '@/ui/brand';
import { IconButton } from '@/ui/controls/IconButton';
import { Screen } from '@/ui/Screen';
import { Txt } from '@/ui/Txt';
import { useGoBack } from '@/ui/use-go-back';

import { useL } from './frame';

/** Shows how a screen comes in. */
export function Pushed() {
  const l = useL();
  const { t } = useI18n();
  const goBack = useGoBack();
  return (
    <Screen>
      <View style={{ flexDirection: 'row', alignItems: 'center', gap: 8, minHeight: 44 }}>
        <IconButton
          icon={CaretLeftIcon}
          glyph={24}
          flipRtl
          hang="start"
          label={t('common.back')}
          onPress={goBack}
        />
        <Mark size={24} />
        <Txt v="headerTitleLg">{l('صفحه‌ی نمونه', 'A sample screen')}</Txt>
      </View>
      <Txt color="fg2">{l('این صفحه با حرکت M-10 باز شد.', 'This screen opened with the M-10 push.')}</Txt>
    </Screen>
  );
}
