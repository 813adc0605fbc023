export { WelcomeBackScreen as default } from '@/arrival/WelcomeBackScreen';
