export { CallScreen as default } from '@/chat/calls/CallScreen';
