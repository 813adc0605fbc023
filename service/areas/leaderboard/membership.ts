import { perMember } from '../members';

export const membershipOf = perMember('leaderboard', () => ({
  /** Without one the member is on no board. */
  nickname: null as string | null,
  /** The points day: what was over before stays without them. */
  since: '',
  /** The last week whose podium finish they have seen, and the last whose result they were told of. */
  celebrated: '',
  told: '',
  reports: [] as number[],
}));
