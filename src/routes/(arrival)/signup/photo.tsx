export { PhotoStep as default } from '@/arrival/registration/PhotoStep';
