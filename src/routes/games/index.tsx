export { GamesHub as default } from '@/games/hub/GamesHub';
