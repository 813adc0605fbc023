export { CompleteScreen as default } from '@/arrival/registration/CompleteScreen';
