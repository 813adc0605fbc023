export { WelcomeScreen as default } from '@/arrival/WelcomeScreen';
