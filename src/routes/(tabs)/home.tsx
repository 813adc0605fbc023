export { Conversations as default } from '@/chat/list/Conversations';
