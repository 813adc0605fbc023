export { Settings as default } from '@/account/hub/Settings';
