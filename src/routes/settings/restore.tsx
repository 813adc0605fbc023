export { Restore as default } from '@/account/lifecycle/Restore';
