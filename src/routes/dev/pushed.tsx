export { Pushed as default } from '@/dev/routes';
