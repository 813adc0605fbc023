import type { Gender } from '@/core/wire/common';

/** The ending of a text's key where the text speaks of another person. */
export const genderKey = (gender: Gender | null | undefined): 'woman' | 'man' | 'other' =>
  gender === 'woman' || gender === 'man' ? gender : 'other';
