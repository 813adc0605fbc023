export { WhoSaidIt as default } from '@/games/solo/said/WhoSaidIt';
