export { Privacy as default } from '@/safety/Privacy';
