export { Blocked as default } from '@/safety/Blocked';
