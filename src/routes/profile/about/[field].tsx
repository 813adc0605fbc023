export { FieldScreen as default } from '@/about-me/FieldScreen';
