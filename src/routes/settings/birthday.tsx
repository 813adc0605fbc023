export { BirthdaySetting as default } from '@/games/birthday/BirthdaySetting';
