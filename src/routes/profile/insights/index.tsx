export { Coming as default } from '@/shell/Coming';
