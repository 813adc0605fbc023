export { LanguageSetting as default } from '@/account/preferences/LanguageSetting';
