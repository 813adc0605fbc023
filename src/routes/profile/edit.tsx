export { ProfileEdit as default } from '@/profile/edit/ProfileEdit';
