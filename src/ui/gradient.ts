import { Platform } from 'react-native';

/** A CSS gradient as the ground of a view. */
export function gradient(css: string): object {
  return Platform.OS === 'web' ? { backgroundImage: css } : { experimental_backgroundImage: css };
}
