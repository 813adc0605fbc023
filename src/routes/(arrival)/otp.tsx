export { OtpScreen as default } from '@/arrival/OtpScreen';
