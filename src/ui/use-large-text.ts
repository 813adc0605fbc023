import { useTheme } from './theme';

/** Up to here most things have room side by side. */
const ROOMY = 1.3;

/** The member has enlarged the phone's texts beyond that, so that they need the place of what only adorns them. */
export const useLargeText = (roomy = ROOMY): boolean => useTheme().fontScale > roomy;
