export { ThisOrThat as default } from '@/games/solo/tot/ThisOrThat';
