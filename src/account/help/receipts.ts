import { useEffect } from 'react';
import { create } from 'zustand';

import { onMemberLeft } from '@/core/member';
import type { Receipt, TicketReceipt } from '@/core/wire/support';

interface Receipts {
  member: TicketReceipt | null;
  visitor: (Receipt & { contact: string }) | null;
}

const NONE: Receipts = { member: null, visitor: null };

/** From the form to the screen that shows it, and never by an address: a link could claim anything. */
const useReceipts = create<Receipts>(() => NONE);

onMemberLeft(() => useReceipts.setState(NONE));

export const keepReceipt = (receipt: Partial<Receipts>): void => useReceipts.setState(receipt);

/** What was sent last, until the screen goes. */
export function useReceipt<Whose extends keyof Receipts>(whose: Whose): Receipts[Whose] {
  useEffect(() => () => useReceipts.setState({ [whose]: null }), [whose]);
  return useReceipts((receipts) => receipts[whose]);
}
