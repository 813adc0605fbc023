export { Selection as default } from '@/dev/routes';
