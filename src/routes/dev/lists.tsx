export { Lists as default } from '@/dev/routes';
