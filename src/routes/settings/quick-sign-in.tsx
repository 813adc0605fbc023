export { QuickSignIn as default } from '@/account/preferences/QuickSignIn';
