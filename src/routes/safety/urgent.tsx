export { UrgentHelp as default } from '@/safety/UrgentHelp';
