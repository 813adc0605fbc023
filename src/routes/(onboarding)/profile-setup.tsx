export { ProfileSetup as default } from '@/profile-setup/wizard/ProfileSetup';
