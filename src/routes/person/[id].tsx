export { Person as default } from '@/cards/person/Person';
