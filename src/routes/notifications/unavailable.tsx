export { DestinationUnavailable as default } from '@/notifications/DestinationUnavailable';
