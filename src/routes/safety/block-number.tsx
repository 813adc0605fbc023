export { BlockByNumber as default } from '@/safety/BlockByNumber';
