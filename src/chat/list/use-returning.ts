import { useFocusEffect } from 'expo-router';
import { useState } from 'react';

import { accountCache } from '@/core/storage';

import { returningAt, type Absence } from './returning';

const STAMP = 'visit.conversations';

/** Notes this visit of the list, and tells of the absence before it. */
function visitList(): Absence | null {
  const absence = returningAt(accountCache.getNumber(STAMP), Date.now());
  accountCache.set(STAMP, Date.now());
  return absence;
}

/** The absence that ended when the list was last opened. */
export function useReturning(): Absence | null {
  const [absence, setAbsence] = useState<Absence | null>(null);
  useFocusEffect(() => setAbsence(visitList()));
  return absence;
}
