import { router, useLocalSearchParams } from 'expo-router';
import { SirenIcon } from 'phosphor-react-native/src/icons/Siren';
import { StyleSheet, View } from 'react-native';

import { ltr } from '@/i18n/bidi';
import { listed } from '@/i18n/listed';
import { useI18n } from '@/i18n/use-i18n';
import { openUrl } from '@/platform/open';
import { IconTile } from '@/ui/atoms/IconTile';
import { DG } from '@/ui/glyphs/glyphs';
import { Icon } from '@/ui/Icon';
import { TextLink } from '@/ui/links';
import { PageScreen } from '@/ui/page-scaffolds';
import { CardRow } from '@/ui/rows/CardRow';
import { Txt } from '@/ui/Txt';
import { useLargeText } from '@/ui/use-large-text';

import { dialled, emergencyLines } from './emergency';
import { Intro, MarkTile } from './kit';
import { useEmergencyNumbers } from './safety-api';

/** On a device that can't call, the number is still there to be read. */
const dial = (number: string) => void openUrl(`tel:${dialled(number)}`).catch(() => undefined);

export function UrgentHelp() {
  const { t, lang } = useI18n();
  /** The member has no conversation with whom it is about, so the way to the team stands here. */
  const { someone } = useLocalSearchParams<{ someone?: string }>();
  const large = useLargeText();
  const lines = emergencyLines(useEmergencyNumbers().data);
  return (
    <PageScreen title={t('j6.urgent.title')} testID="urgent-help">
      <Intro>{t('j6.urgent.intro')}</Intro>
      {lines.map(({ key, number }, index) => (
        <CardRow
          key={key + number}
          index={index}
          strong={false}
          lead={key === 'police' ? <IconTile icon={SirenIcon} /> : <MarkTile tone="ink" />}
          title={t(`j6.urgent.${key}`)}
          label={listed(lang, t(`j6.urgent.${key}`), number)}
          trailing={
            <View style={styles.number}>
              <Txt size={17} weight={700} tabular>
                {ltr(number)}
              </Txt>
              {!large && <Icon as={DG.phone} size={20} />}
            </View>
          }
          onPress={() => dial(number)}
          testID={`urgent-${key}`}
        />
      ))}
      <Txt v="caption" color="fg3">
        {t('j6.urgent.foot')}
      </Txt>
      {someone === '1' && (
        <TextLink
          label={t('j6.u.urgentTellTeam')}
          onPress={() =>
            router.push({ pathname: '/help/tickets/new', params: { source: 'safety', topic: 'other' } })
          }
          testID="urgent-tell-team"
        />
      )}
    </PageScreen>
  );
}

const styles = StyleSheet.create({
  number: { flexDirection: 'row', alignItems: 'center', gap: 10 },
});
