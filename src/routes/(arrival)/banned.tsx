export { Banned as default } from '@/arrival/Banned';
