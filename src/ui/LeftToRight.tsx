import { Platform, View, type ViewProps } from 'react-native';

const web = Platform.OS === 'web';

/** A view whose content runs from the left in both languages. */
export function LeftToRight({ style, ...view }: ViewProps) {
  return <View {...view} {...(web && { dir: 'ltr' })} style={[!web && { direction: 'ltr' }, style]} />;
}
