import { useIsFocused } from 'expo-router';

import { useCovered } from '@/ui/overlay/cover';

import { useResumeSplash } from './resume';

/** The screen is in front, and neither the splash nor a lock or gate lies over it: what it celebrates is seen. */
export function useInSight(): boolean {
  const splashing = useResumeSplash(({ showing }) => showing);
  return [useIsFocused(), !useCovered(), !splashing].every(Boolean);
}
