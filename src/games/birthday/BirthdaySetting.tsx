import { CalendarBlankIcon } from 'phosphor-react-native/src/icons/CalendarBlank';
import { StyleSheet, View } from 'react-native';

import { playApi, useBirthday } from '@/cards/play/play-api';
import { useMe } from '@/core/me';
import { keys } from '@/core/query-keys';
import { formatDate, parseIsoDate } from '@/i18n/dates';
import type { Lang } from '@/i18n/translate';
import { useI18n } from '@/i18n/use-i18n';
import { switchWriter } from '@/safety/switch-writers';
import { Card } from '@/ui/Card';
import { FocusTarget } from '@/ui/FocusTarget';
import { Icon } from '@/ui/Icon';
import { useApiErrorToast } from '@/ui/overlay/error-copy';
import { SwitchRow } from '@/ui/rows/SwitchRow';
import { Screen } from '@/ui/Screen';
import { Txt } from '@/ui/Txt';

import { GamesHeader } from '../solo/chrome';

const writeTelling = switchWriter(
  keys.games.birthday,
  (change: { tellOthers?: boolean }) => playApi.setTellOthers(change.tellOthers ?? true),
  { waits: false },
);

function fullDate(iso: string, lang: Lang): string {
  const date = parseIsoDate(iso);
  return lang === 'fa' ? formatDate(date, lang) : `${formatDate(date, lang, { year: false })} ${date.y}`;
}

/** When the member was born, and whether others hear of their birthday. */
export function BirthdaySetting() {
  const { t, lang } = useI18n();
  const showError = useApiErrorToast();
  const { data: state } = useBirthday();
  const born = useMe().data?.profile?.birth_date;
  const turn = (value: boolean) =>
    void writeTelling({ name: 'tellOthers', value }).catch((error) => showError(error, () => turn(value)));

  return (
    <Screen scroll gutter={18} testID="j8-birthday-setting">
      <GamesHeader title={t('j8.bdaySetting.title')} />
      <Card edged radius={16} style={styles.card}>
        <Icon as={CalendarBlankIcon} size={22} />
        <View style={styles.date}>
          {born && (
            <Txt v="rowLabel" testID="j8-birthday-date">
              {t('j8.bdaySetting.dateLine', {
                date: fullDate(born, lang),
                calendar: t(`j8.bdaySetting.calendar.${lang === 'fa' ? 'jalali' : 'gregorian'}`),
              })}
            </Txt>
          )}
          <Txt v="meta" color="fg3">
            {t('j8.bdaySetting.dateHelp')}
          </Txt>
        </View>
      </Card>
      <FocusTarget id="tell" radius={12} bleed={12}>
        <SwitchRow
          label={t('j8.bdaySetting.tell')}
          sub={t('j8.bdaySetting.tellSub')}
          value={state?.tellOthers ?? true}
          disabled={!state}
          onValueChange={turn}
          testID="j8-birthday-tell"
        />
      </FocusTarget>
      <Txt v="legal" size={12} lh={20} color="fg3">
        {t('j8.bdaySetting.leap')}
      </Txt>
    </Screen>
  );
}

const styles = StyleSheet.create({
  card: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  date: { flex: 1, gap: 2 },
});
