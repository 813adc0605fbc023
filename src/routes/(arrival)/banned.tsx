export { BannedScreen as default } from '@/arrival/BannedScreen';
