export { LanguageScreen as default } from '@/arrival/LanguageScreen';
