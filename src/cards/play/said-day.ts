import { accountCache } from '@/core/storage';

const KEY = 'j8.saidCard.day';

/** By the phone's own calendar, as "Sat Mar 01 2025". */
const today = () => new Date().toDateString();

export const saidCardShownToday = (): boolean => accountCache.getString(KEY) === today();

export const markSaidCardShown = (): void => accountCache.set(KEY, today());
