export { Overlays as default } from '@/dev/routes';
