export { LoginScreen as default } from '@/arrival/LoginScreen';
