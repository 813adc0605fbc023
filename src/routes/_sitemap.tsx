// In place of the router's own list of all screens.
export { NotFound as default } from '@/shell/NotFound';
