export { Notifications as default } from '@/notifications/centre/Notifications';
