export { BirthDateStep as default } from '@/arrival/registration/BirthDateStep';
