import { router, type Href } from 'expo-router';
import { useEffect, useRef, useState } from 'react';

import type { Receipt, TicketReceipt, TicketRequest } from '@/core/wire/support';
import { useApiErrorToast } from '@/ui/overlay/error-copy';
import { useOnceInFront } from '@/ui/use-once-in-front';
import { useSingleFlight } from '@/ui/use-single-flight';

import type { PickedScreenshot } from './pick-screenshot';
import { keepReceipt } from './receipts';
import { sendingOnce } from './send-once';
import { findTicket, refreshSupport, supportApi } from './support-api';

export interface TicketForm {
  request: Omit<TicketRequest, 'screenshotUploadId'>;
  screenshot: PickedScreenshot | null;
  /** Where a visitor wants the answer; null for a member. */
  contact: string | null;
}

/** Sends what the form holds and leads to its receipt. */
export function useSendTicket(form: TicketForm | null) {
  const showError = useApiErrorToast();
  const { busy, run } = useSingleFlight();
  const [sendOnce] = useState(sendingOnce<Receipt>);
  const [openOnce] = useState(sendingOnce<TicketReceipt>);
  const uploaded = useRef<{ uri: string; uploadId: string } | null>(null);
  const [receiptAt, setReceiptAt] = useState<Href | null>(null);
  // What the toast's "Try again" sends is the form as it is by then.
  const latest = useRef(form);
  useEffect(() => {
    latest.current = form;
  });

  async function uploadOnce(file: PickedScreenshot): Promise<string> {
    if (uploaded.current?.uri !== file.uri) {
      const { uploadId } = await supportApi.attach(file);
      uploaded.current = { uri: file.uri, uploadId };
    }
    return uploaded.current.uploadId;
  }

  async function deliver({ request, screenshot, contact }: TicketForm): Promise<Href> {
    if (contact !== null) {
      const { errorRef: _membersOnly, ...asked } = request;
      const ticket = { ...asked, contact };
      const receipt = await sendOnce(ticket, {
        send: (key) => supportApi.openPublic(ticket, key),
        find: async () => undefined,
      });
      keepReceipt({ visitor: { ...receipt, contact } });
      return '/help';
    }
    const ticket = screenshot ? { ...request, screenshotUploadId: await uploadOnce(screenshot) } : request;
    const receipt = await openOnce(ticket, {
      send: (key) => supportApi.open(ticket, key),
      find: () => findTicket(ticket.body),
    });
    keepReceipt({ member: receipt });
    // Not waited for: on a bad line it can take a minute, and the ticket has arrived.
    void refreshSupport();
    return '/help/tickets';
  }

  const send = () => {
    const form = latest.current;
    if (form) run(() => deliver(form).then(setReceiptAt, (error) => showError(error, send)));
  };

  useOnceInFront(receiptAt !== null, () => {
    if (receiptAt) router.dismissTo(receiptAt);
  });
  return { send, busy: busy || receiptAt !== null };
}
