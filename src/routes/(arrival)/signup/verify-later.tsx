export { VerifyLaterScreen as default } from '@/arrival/registration/VerifyLaterScreen';
