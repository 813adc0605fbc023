export { Components as default } from '@/dev/routes';
