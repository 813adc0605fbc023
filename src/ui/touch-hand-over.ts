import { Platform, type ViewStyle } from 'react-native';

/**
 * For the content of a scroll view that leaves a downward drag at its top to a gesture around it. A browser that
 * has begun to scroll keeps the touch to itself, so at the top it may only begin upwards.
 */
export function touchHandOver(atTop: boolean): ViewStyle | null {
  return Platform.OS === 'web' ? ({ touchAction: atTop ? 'pan-down' : 'pan-y' } as ViewStyle) : null;
}
