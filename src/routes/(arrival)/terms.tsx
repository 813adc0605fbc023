export { Terms as default } from '@/arrival/Terms';
