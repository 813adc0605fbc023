import type { MyReferral } from '@/core/wire/registration';

const USUAL = 10_000;

/** What each side gets for a friend who signs up. */
export const rewardOf = (record: MyReferral | undefined): number => record?.rewardEach ?? USUAL;
