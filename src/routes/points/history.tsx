export { PointsHistory as default } from '@/rewards/history/PointsHistory';
