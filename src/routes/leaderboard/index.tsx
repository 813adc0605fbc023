export { Leaderboard as default } from '@/rewards/leaderboard/Leaderboard';
