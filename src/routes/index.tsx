export { Boot as default } from '@/shell/Boot';
