export { ApplyCode as default } from '@/referral/ApplyCode';
