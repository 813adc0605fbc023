export { Mutual as default } from '@/cards/mutual/Mutual';
