import { GhostIcon } from 'phosphor-react-native/src/icons/Ghost';
import { StyleSheet, View } from 'react-native';

import { useI18n } from '@/i18n/use-i18n';
import { Card } from '@/ui/Card';
import { PageScreen } from '@/ui/page-scaffolds';
import { useTheme } from '@/ui/theme';
import { Txt } from '@/ui/Txt';

import { PrivacySwitch } from './PrivacySwitch';

export function Incognito() {
  const { t } = useI18n();
  const { c } = useTheme();
  return (
    <PageScreen title={t('j6.incognito.title')} testID="incognito">
      <Card edged>
        <Txt size={16} weight={700}>
          {t('j6.incognito.card')}
        </Txt>
        <View style={[styles.pill, { borderColor: c.edge }]}>
          <View style={[styles.dot, { backgroundColor: c.fg2 }]} />
          <Txt v="pill" color="fg2">
            {t('j6.incognito.free')}
          </Txt>
        </View>
      </Card>
      <PrivacySwitch
        name="incognito"
        focusId="incognito"
        icon={GhostIcon}
        label={t('j6.incognito.row')}
        sub={t('j6.incognito.rowSub')}
      />
    </PageScreen>
  );
}

const styles = StyleSheet.create({
  pill: {
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'flex-start',
    gap: 6,
    minHeight: 26,
    paddingHorizontal: 10,
    borderWidth: 1,
    borderRadius: 13,
  },
  dot: { width: 6, height: 6, borderRadius: 3 },
});
