import { create } from 'zustand';

import { onMemberLeft } from '@/core/member';

import type { LocationFix } from './device-fix';

/** The phone's position, when that is in another city than the service knows: the member decides whether it is told. */
export const useMovedFix = create<{ fix: LocationFix | null }>(() => ({ fix: null }));

export const holdMovedFix = (fix: LocationFix | null): void => useMovedFix.setState({ fix });

onMemberLeft(() => holdMovedFix(null));
