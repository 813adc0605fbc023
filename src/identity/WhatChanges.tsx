import { SealCheckIcon } from 'phosphor-react-native/src/icons/SealCheck';

import { useI18n } from '@/i18n/use-i18n';
import { Card } from '@/ui/Card';
import { DG } from '@/ui/glyphs/glyphs';
import { tileLook } from '@/ui/looks';
import { useTheme } from '@/ui/theme';
import { Txt } from '@/ui/Txt';

import { IconLine } from './IconLine';

export function WhatChanges({ testID }: { testID?: string }) {
  const { t } = useI18n();
  const theme = useTheme();
  return (
    <Card testID={testID} radius={20} style={tileLook(theme)}>
      <Txt v="rowLabelStrong">{t('j2b.changes.title')}</Txt>
      <IconLine icon={DG.eye} text={t('j2b.changes.feeds')} />
      <IconLine icon={SealCheckIcon} text={t('j2b.changes.badge')} />
      <IconLine icon={DG.bell} text={t('j2b.changes.told')} />
    </Card>
  );
}
