export { ResumeScreen as default } from '@/arrival/registration/ResumeScreen';
