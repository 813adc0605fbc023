export { Login as default } from '@/arrival/Login';
