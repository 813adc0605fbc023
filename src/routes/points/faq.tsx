export { RewardsFaq as default } from '@/rewards/faq/RewardsFaq';
