export { Insights as default } from '@/profile/insights/Insights';
