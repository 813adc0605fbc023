export { VirtualizedList as VirtualList } from 'react-native';
