export { OpenedProfile as default } from '@/profile/insights/OpenedProfile';
