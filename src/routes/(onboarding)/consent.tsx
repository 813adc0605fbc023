export { AgreementsStep as default } from '@/arrival/registration/AgreementsStep';
