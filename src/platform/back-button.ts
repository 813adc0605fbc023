import { BackHandler } from 'react-native';

const covers: { fn: () => void }[] = [];

function coverTakes(): boolean {
  const top = covers.at(-1);
  top?.fn();
  return top !== undefined;
}

/** The latest handler is asked first; true = consumed. */
export function onHardwareBack(fn: () => boolean): () => void {
  const subscription = BackHandler.addEventListener('hardwareBackPress', () => coverTakes() || fn());
  return () => subscription.remove();
}

/** For what lies over the whole app: it takes every press, also from screens that come up beneath it. */
export function coverHardwareBack(fn: () => void): () => void {
  const cover = { fn };
  covers.push(cover);
  const subscription = BackHandler.addEventListener('hardwareBackPress', () => coverTakes());
  return () => {
    covers.splice(covers.indexOf(cover), 1);
    subscription.remove();
  };
}

export function exitApp(): void {
  BackHandler.exitApp();
}
