export { NewTicket as default } from '@/account/help/NewTicket';
