export { Language as default } from '@/arrival/Language';
