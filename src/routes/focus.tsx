export { Focus as default } from '@/games/focus/Focus';
