import { devicePrefs } from '@/core/storage';

const ASKED = 'j4.locationSheetShown';

/** Whether the member was asked about location on this phone. */
export const locationAsked = (): boolean => devicePrefs.getBoolean(ASKED) === true;

export const markLocationAsked = (): void => devicePrefs.set(ASKED, true);
