export { Birthday as default } from '@/games/birthday/Birthday';
