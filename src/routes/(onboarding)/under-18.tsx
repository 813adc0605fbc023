export { Under18 as default } from '@/arrival/Under18';
