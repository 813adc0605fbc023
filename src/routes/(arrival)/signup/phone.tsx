export { PhoneStep as default } from '@/arrival/registration/PhoneStep';
