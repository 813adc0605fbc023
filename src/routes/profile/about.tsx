export { AboutMeEditor as default } from '@/about-me/AboutMeEditor';
