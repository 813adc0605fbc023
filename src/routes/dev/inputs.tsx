export { Inputs as default } from '@/dev/routes';
