export { Otp as default } from '@/arrival/Otp';
