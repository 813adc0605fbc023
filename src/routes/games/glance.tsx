export { WhoGlanced as default } from '@/games/solo/glance/WhoGlanced';
