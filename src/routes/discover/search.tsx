export { PeopleSearch as default } from '@/discover/search/PeopleSearch';
