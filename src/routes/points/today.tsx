export { TodayThree as default } from '@/rewards/today/TodayThree';
