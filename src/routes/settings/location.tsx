export { LocationSettings as default } from '@/nearby/settings/LocationSettings';
