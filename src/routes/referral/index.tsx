export { ReferralCode as default } from '@/referral/ReferralCode';
