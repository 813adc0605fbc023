export { Waitlist as default } from '@/arrival/Waitlist';
