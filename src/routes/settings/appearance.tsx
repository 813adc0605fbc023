export { Appearance as default } from '@/account/preferences/Appearance';
