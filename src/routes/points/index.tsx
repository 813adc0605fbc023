export { Rewards as default } from '@/rewards/page/Rewards';
