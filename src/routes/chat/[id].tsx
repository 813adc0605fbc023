export { Thread as default } from '@/chat/thread/Thread';
