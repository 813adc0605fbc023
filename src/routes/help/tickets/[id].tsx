export { Ticket as default } from '@/account/help/Ticket';
