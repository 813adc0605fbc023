import { useRouter } from 'expo-router';
import { SignOutIcon } from 'phosphor-react-native/src/icons/SignOut';
import { useState } from 'react';
import { View } from 'react-native';

import { chatApi, refreshThread, refreshThreads } from '@/core/chat/chat-api';
import { useI18n } from '@/i18n/use-i18n';
import { BlockDialog } from '@/safety/BlockDialog';
import { reportHref } from '@/safety/report-links';
import { SheetTop } from '@/ui/controls/headers';
import { IconButton } from '@/ui/controls/IconButton';
import { DG } from '@/ui/glyphs/glyphs';
import { Dialog } from '@/ui/overlay/Dialog';
import { useApiErrorToast } from '@/ui/overlay/error-copy';
import { Sheet } from '@/ui/overlay/Sheet';
import { ListRow } from '@/ui/rows/ListRow';
import { useSingleFlight } from '@/ui/use-single-flight';

import { useThreadScope } from './thread-scope';

/** The way to report, block or end, with its sheet and dialogs. */
export function FlagButton() {
  const { t } = useI18n();
  const router = useRouter();
  const { threadId, detail, name, closed } = useThreadScope();
  const [open, setOpen] = useState<'flag' | 'block' | 'end' | null>(null);
  const close = () => setOpen(null);
  const title = t('j5.thread.flag');

  function report(peerId: string) {
    close();
    router.push(reportHref(peerId, { entry: 'thread', name }));
  }

  return (
    <>
      <IconButton
        testID="j5-flag"
        icon={DG.report}
        label={title}
        hang="end"
        disabled={!detail}
        onPress={() => setOpen('flag')}
      />
      {detail && (
        <>
          <Sheet open={open === 'flag'} onClose={close} label={title} testID="j5-flag-sheet">
            <SheetTop title={title} />
            <View>
              <ListRow
                testID="j5-flag-report"
                icon={DG.report}
                label={t('j5.flag.report')}
                last={closed}
                onPress={() => report(detail.peer.id)}
              />
              {!closed && (
                <>
                  <ListRow
                    testID="j5-flag-block"
                    icon={DG.block}
                    label={t('j5.flag.block')}
                    onPress={() => setOpen('block')}
                  />
                  <ListRow
                    testID="j5-flag-end"
                    icon={SignOutIcon}
                    label={t('j5.flag.end')}
                    last
                    onPress={() => setOpen('end')}
                  />
                </>
              )}
            </View>
          </Sheet>
          <BlockDialog
            open={open === 'block'}
            userId={detail.peer.id}
            name={name}
            onClose={close}
            onBlocked={() => void refreshThread(threadId)}
          />
          <EndDialog open={open === 'end'} threadId={threadId} onClose={close} />
        </>
      )}
    </>
  );
}

function EndDialog({ open, threadId, onClose }: { open: boolean; threadId: string; onClose: () => void }) {
  const { t } = useI18n();
  const showError = useApiErrorToast();
  const { busy, run } = useSingleFlight();

  function ended() {
    onClose();
    void refreshThread(threadId);
    refreshThreads();
  }

  return (
    <Dialog
      open={open}
      testID="j5-end-dialog"
      title={t('j5.end.title')}
      body={t('j5.end.body')}
      cancel={{ label: t('j5.end.cancel'), onPress: onClose, testID: 'j5-end-cancel' }}
      confirm={{
        label: t('j5.end.confirm'),
        kind: 'brick',
        loading: busy,
        onPress: () => run(() => chatApi.end(threadId).then(ended, showError)),
        testID: 'j5-end-confirm',
      }}
    />
  );
}
