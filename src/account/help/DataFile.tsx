import { useNavigation } from 'expo-router';
import { DownloadSimpleIcon } from 'phosphor-react-native/src/icons/DownloadSimple';
import { StyleSheet, View } from 'react-native';

import { ApiError } from '@/core/errors';
import type { SupportThread } from '@/core/wire/support';
import { useI18n } from '@/i18n/use-i18n';
import { IS_DEV } from '@/platform/app-info';
import { openUrl } from '@/platform/open';
import { isLocked, useBootState } from '@/shell/boot-state';
import { IconTile } from '@/ui/atoms/IconTile';
import { Card } from '@/ui/Card';
import { Button } from '@/ui/controls/Button';
import { longDate, tehranClock } from '@/ui/format-time';
import { useApiErrorToast } from '@/ui/overlay/error-copy';
import { ROOMY_SUB, RowText } from '@/ui/rows/RowText';
import { Txt } from '@/ui/Txt';
import { useSingleFlight } from '@/ui/use-single-flight';

import { isFileAddress } from './data-file';
import { refreshSupport, supportApi } from './support-api';

/** Only once the browser has fetched the file does the service count it as opened. */
const FETCHED_AFTER_MS = 1_000;

/** The copy of the member's data that support has put into the ticket. */
export function DataFile({ id, thread }: { id: string; thread: SupportThread }) {
  const { t, lang } = useI18n();
  const showError = useApiErrorToast();
  const { busy, run } = useSingleFlight();
  const navigation = useNavigation();
  const { exportLink, exportGone } = thread;

  /** The address is given only once, so another try opens the same one. */
  const open = (address: string): Promise<void> =>
    openUrl(address).catch((error: unknown) => showError(error, () => void open(address)));

  async function fetchFile(): Promise<void> {
    const { url } = await supportApi.openExport(id);
    if (!isFileAddress(url, IS_DEV)) throw new Error('No address of a data file');
    // Whoever holds the phone by now gets nothing, nor who has left; unopened, the file stays in the ticket.
    if (isLocked(useBootState.getState()) || !navigation.isFocused()) return;
    await open(url);
    await new Promise((resolve) => setTimeout(resolve, FETCHED_AFTER_MS));
  }
  const get = () =>
    run(() =>
      fetchFile()
        .catch((error: unknown) => {
          // It has been opened or its time is up: the ticket says so.
          if (!(error instanceof ApiError && error.status === 410)) showError(error);
        })
        .then(() => refreshSupport(id)),
    );

  if (exportLink) {
    const { expiresAt } = exportLink;
    const date = `${longDate(expiresAt, lang, { year: false })} ${tehranClock(expiresAt, lang)}`;
    return (
      <Card edged gap={12} testID="data-file">
        <View style={styles.row}>
          <IconTile icon={DownloadSimpleIcon} />
          <RowText
            strong
            label={t('j7.u.ticket.exportTitle')}
            sub={t('j7.u.ticket.exportSub', { date })}
            subType={ROOMY_SUB}
          />
        </View>
        <Button
          kind="ink"
          size={48}
          label={t('j7.u.ticket.exportOpen')}
          loading={busy}
          onPress={get}
          testID="data-file-open"
        />
      </Card>
    );
  }
  if (!exportGone) return null;
  return (
    <Txt v="hint" color="fg3" align="center" testID="data-file-gone">
      {t('j7.u.ticket.exportGone')}
    </Txt>
  );
}

const styles = StyleSheet.create({ row: { flexDirection: 'row', alignItems: 'center', gap: 12 } });
