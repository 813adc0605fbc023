export { MyGlances as default } from '@/cards/lists/MyGlances';
