export { ImageViewer as default } from '@/cards/person/ImageViewer';
