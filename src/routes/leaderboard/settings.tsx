export { LeaderboardSettings as default } from '@/rewards/leaderboard/LeaderboardSettings';
