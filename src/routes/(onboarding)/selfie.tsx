export { Selfie as default } from '@/identity/selfie/Selfie';
