export { Incognito as default } from '@/safety/Incognito';
