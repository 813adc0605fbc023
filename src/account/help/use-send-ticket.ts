import { router, type Href } from 'expo-router';
import { useEffect, useRef, useState } from 'react';

import type { TicketReceipt, TicketRequest } from '@/core/wire/support';
import type { LocalFile } from '@/platform/storage/form-file';
import { useApiErrorToast } from '@/ui/overlay/error-copy';
import { useOnceInFront } from '@/ui/use-once-in-front';
import { useSingleFlight } from '@/ui/use-single-flight';

import { keepReceipt } from './receipts';
import type { useSendOnce } from './send-once';
import { addTicket, findTicket, supportApi } from './support-api';

export interface TicketForm {
  request: Omit<TicketRequest, 'screenshotUploadId'>;
  screenshot: LocalFile | null;
  /** Where a visitor wants the answer; null for a member. */
  contact: string | null;
}

/** Sends what the form holds and leads to its receipt. */
export function useSendTicket(
  form: TicketForm | null,
  sendOnce: ReturnType<typeof useSendOnce>,
  onSent: () => void,
) {
  const showError = useApiErrorToast();
  const { busy, run } = useSingleFlight();
  const [receiptAt, setReceiptAt] = useState<Href | null>(null);
  // What the toast's "Try again" sends is the form as it is by then.
  const latest = useRef(form);
  useEffect(() => {
    latest.current = form;
  });

  async function deliver({ request, screenshot, contact }: TicketForm): Promise<Href> {
    const { topic, body } = request;
    const content = { topic, body, contact, screenshot: screenshot?.name };
    if (contact !== null) {
      const { errorRef: _membersOnly, ...asked } = request;
      const receipt = await sendOnce({
        content,
        prepare: async () => ({ ...asked, contact }),
        send: supportApi.openPublic,
        find: async () => undefined,
      });
      keepReceipt({ visitor: { ...receipt, contact } });
      return '/help';
    }
    const receipt = await sendOnce<TicketRequest, TicketReceipt>({
      content,
      prepare: async () =>
        screenshot
          ? { ...request, screenshotUploadId: (await supportApi.attach(screenshot)).uploadId }
          : request,
      send: supportApi.open,
      find: (_, since) => findTicket(body, since),
    });
    keepReceipt({ member: receipt });
    addTicket(receipt, request);
    return '/help/tickets';
  }

  const send = () => {
    const form = latest.current;
    if (!form) return;
    run(() =>
      deliver(form).then(
        (receipt) => {
          onSent();
          setReceiptAt(receipt);
        },
        (error) => showError(error, send),
      ),
    );
  };

  useOnceInFront(receiptAt !== null, () => {
    if (receiptAt) router.dismissTo(receiptAt);
  });
  return { send, busy: busy || receiptAt !== null };
}
