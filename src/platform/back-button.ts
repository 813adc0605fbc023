import { BackHandler } from 'react-native';

/** The latest handler is asked first; true = consumed. */
export function onHardwareBack(fn: () => boolean): () => void {
  const subscription = BackHandler.addEventListener('hardwareBackPress', fn);
  return () => subscription.remove();
}

export function exitApp(): void {
  BackHandler.exitApp();
}
