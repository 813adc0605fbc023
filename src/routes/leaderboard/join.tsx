export { LeaderboardJoin as default } from '@/rewards/leaderboard/LeaderboardJoin';
