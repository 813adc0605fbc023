import { useFocusEffect } from 'expo-router';
import { useState } from 'react';

import { serviceNow } from '@/core/service-clock';
import { accountCache } from '@/core/storage';

import { returningAt, type Absence } from './returning';

const STAMP = 'visit.conversations';

/** Notes this visit of the list, and tells of the absence before it. */
function visitList(): Absence | null {
  const absence = returningAt(accountCache.getNumber(STAMP), serviceNow());
  accountCache.set(STAMP, serviceNow());
  return absence;
}

/** The absence that ended when the list was last opened. */
export function useReturning(): Absence | null {
  const [absence, setAbsence] = useState<Absence | null>(null);
  useFocusEffect(() => setAbsence(visitList()));
  return absence;
}
