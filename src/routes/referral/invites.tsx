export { ReferralInvites as default } from '@/referral/ReferralInvites';
