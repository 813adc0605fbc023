export { J2bPreview as default } from '@/dev/routes';
