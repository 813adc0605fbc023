export { PhotoManager as default } from '@/profile/edit/PhotoManager';
