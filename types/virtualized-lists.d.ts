declare module '@react-native/virtualized-lists/Lists/VirtualizedList' {
  export { VirtualizedList as default } from 'react-native';
}
