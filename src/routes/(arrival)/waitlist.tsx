export { WaitlistScreen as default } from '@/arrival/WaitlistScreen';
