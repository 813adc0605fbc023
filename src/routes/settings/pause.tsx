export { Pause as default } from '@/account/lifecycle/Pause';
