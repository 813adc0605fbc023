export { EssentialsStep as default } from '@/arrival/registration/EssentialsStep';
