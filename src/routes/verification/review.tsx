export { VerificationReview as default } from '@/identity/status/Verification';
