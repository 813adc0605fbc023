export { ProfileTab as default } from '@/profile/tab/ProfileTab';
