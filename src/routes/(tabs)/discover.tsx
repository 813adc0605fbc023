export { Discover as default } from '@/discover/Discover';
