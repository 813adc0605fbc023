export { PreviewAsOthers as default } from '@/profile/edit/ProfileEdit';
