export { Verified as default } from '@/identity/status/Verified';
