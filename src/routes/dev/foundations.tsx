export { Foundations as default } from '@/dev/routes';
