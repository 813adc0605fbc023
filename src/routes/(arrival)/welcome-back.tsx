export { WelcomeBack as default } from '@/arrival/WelcomeBack';
