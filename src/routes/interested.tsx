export { Recipient as default } from '@/cards/lists/Recipient';
