export { Phone as default } from '@/arrival/Phone';
