export { Tickets as default } from '@/account/help/Tickets';
