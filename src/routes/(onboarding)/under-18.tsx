export { Under18 as default } from '@/identity/Under18';
