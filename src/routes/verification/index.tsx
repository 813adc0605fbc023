export { VerificationStage as default } from '@/identity/status/Verification';
