import { useRouter } from 'expo-router';
import { useState } from 'react';

import { chatApi, refreshThread, refreshThreads } from '@/core/chat/chat-api';
import { useI18n } from '@/i18n/use-i18n';
import { BlockDialog } from '@/safety/BlockDialog';
import { reportHref } from '@/safety/report-links';
import { IconButton } from '@/ui/controls/IconButton';
import { DG } from '@/ui/glyphs/glyphs';
import { Dialog } from '@/ui/overlay/Dialog';
import { useApiErrorToast } from '@/ui/overlay/error-copy';
import { useSingleFlight } from '@/ui/use-single-flight';

import { FlagSheet } from './FlagSheet';
import { useThreadScope } from './thread-scope';

/** The way to report, block or end, with the sheet and the dialogs it opens. */
export function FlagButton() {
  const { t } = useI18n();
  const router = useRouter();
  const { threadId, detail, name, closed } = useThreadScope();
  const [open, setOpen] = useState<'flag' | 'block' | 'end' | null>(null);
  const close = () => setOpen(null);

  function report(peerId: string) {
    close();
    router.push(reportHref(peerId, { entry: 'thread', name }));
  }

  return (
    <>
      <IconButton
        testID="j5-flag"
        icon={DG.report}
        label={t('j5.thread.flag')}
        hang="end"
        disabled={!detail}
        onPress={() => setOpen('flag')}
      />
      {detail && (
        <>
          <FlagSheet
            open={open === 'flag'}
            closed={closed}
            onClose={close}
            onReport={() => report(detail.peer.id)}
            onBlock={() => setOpen('block')}
            onEnd={() => setOpen('end')}
          />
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
