declare module 'react-native-reanimated/lib/module/layoutReanimation/web/config' {
  /** The browser's entering and exiting presets by name. */
  export const Animations: Record<string, { name: string; style: string; duration: number }>;
}
