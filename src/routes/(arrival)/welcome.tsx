export { Welcome as default } from '@/arrival/Welcome';
