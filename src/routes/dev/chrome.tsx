export { Chrome as default } from '@/dev/routes';
