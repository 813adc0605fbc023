export { DeleteAccount as default } from '@/account/lifecycle/DeleteAccount';
