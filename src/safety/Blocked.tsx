import { router, useIsFocused } from 'expo-router';
import { useState } from 'react';
import { View } from 'react-native';

import type { BlockedPerson } from '@/core/wire/safety';
import { formatDate, tehranDate } from '@/i18n/dates';
import { useI18n } from '@/i18n/use-i18n';
import { firstLoadView, useFirstLoad } from '@/shell/first-load';
import { NetworkErrorView } from '@/shell/NetworkErrorView';
import { TextLink } from '@/ui/links';
import { Dialog } from '@/ui/overlay/Dialog';
import { useApiErrorToast } from '@/ui/overlay/error-copy';
import { useToast } from '@/ui/overlay/use-toast';
import { PageScreen } from '@/ui/page-scaffolds';
import { CardRow } from '@/ui/rows/CardRow';
import { EmptyState } from '@/ui/states/EmptyState';
import { LoadingOverlay } from '@/ui/states/LoadingOverlay';

import { afterUnblock } from './block-change';
import { Intro, MarkTile } from './kit';
import { safetyApi, useBlockedList } from './safety-api';

/** null for a blocked number. */
const nameOf = ({ byNumber, firstName }: BlockedPerson) => (!byNumber && firstName) || null;

export function Blocked() {
  const { t, lang } = useI18n();
  const focused = useIsFocused();
  const list = useBlockedList();
  const view = firstLoadView(useFirstLoad(list));
  // The entry stays when the dialog closes, so that its words don't change while it fades.
  const [asked, setAsked] = useState<{ entry: BlockedPerson; open: boolean }>();
  const entries = list.data;

  return (
    <>
      <PageScreen title={t('j6.blocked.title')} testID="blocked">
        {view === 'network' && (
          <View style={{ minHeight: 520 }}>
            <NetworkErrorView error={list.error} onRetry={() => void list.refetch()} />
          </View>
        )}
        <LoadingOverlay visible={view === 'skeleton' && focused} />
        {entries && (
          <>
            {entries.length ? (
              <Intro>{t('j6.blocked.intro')}</Intro>
            ) : (
              <View style={{ paddingVertical: 32 }}>
                <EmptyState message={t('j6.u.blockedEmpty')} testID="blocked-empty" />
              </View>
            )}
            {entries.map((entry, index) => (
              <CardRow
                key={entry.id}
                index={index}
                lead={<MarkTile tone="brick" />}
                title={nameOf(entry) ?? t('j6.u.blockedNumber')}
                sub={t('j6.blocked.since', {
                  date: formatDate(tehranDate(Date.parse(entry.blockedAt)), lang, { year: false }),
                })}
                trailing={
                  <TextLink
                    kind="rowAction"
                    label={t('j6.blocked.unblock')}
                    onPress={() => setAsked({ entry, open: true })}
                  />
                }
                testID={`blocked-entry-${entry.id}`}
              />
            ))}
            <CardRow
              index={entries.length}
              lead={<MarkTile tone="brick" />}
              title={t('j6.u.blockNumberRow')}
              onPress={() => router.push('/safety/block-number')}
              testID="blocked-add-number"
            />
          </>
        )}
      </PageScreen>
      {asked && <UnblockDialog {...asked} onClose={() => setAsked({ ...asked, open: false })} />}
    </>
  );
}

function UnblockDialog({
  entry,
  open,
  onClose,
}: {
  entry: BlockedPerson;
  open: boolean;
  onClose: () => void;
}) {
  const { t } = useI18n();
  const toast = useToast();
  const showError = useApiErrorToast();
  const name = nameOf(entry);

  const unblock = () => {
    safetyApi.unblock(entry.id).then(
      () => {
        afterUnblock(entry.id);
        toast.show({ kind: 'success', text: t('j6.u.unblockedToast') });
      },
      (error) => showError(error, unblock),
    );
  };

  return (
    <Dialog
      open={open}
      testID="unblock-dialog"
      title={name ? t('j6.unblock.title', { name }) : t('j6.u.unblockNumberTitle')}
      body={t(name ? 'j6.unblock.body' : 'j6.u.unblockNumberBody')}
      topFromMiddle={150}
      confirm={{
        label: t('j6.unblock.confirm'),
        kind: 'ink',
        testID: 'unblock-confirm',
        onPress() {
          onClose();
          unblock();
        },
      }}
      cancel={{ label: t('j6.unblock.cancel'), onPress: onClose, testID: 'unblock-cancel' }}
    />
  );
}
