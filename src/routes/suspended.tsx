export { Restricted as default } from '@/account/restricted/Restricted';
