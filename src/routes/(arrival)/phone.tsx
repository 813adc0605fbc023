export { PhoneScreen as default } from '@/arrival/PhoneScreen';
