import type { ReactNode } from 'react';
import { StyleSheet, View, type ViewStyle } from 'react-native';

import { Txt } from '@/ui/Txt';

interface LeadProps {
  picture: ReactNode;
  title: string;
  body: string;
  /** The body says what went wrong. */
  alert?: boolean;
  style?: ViewStyle;
}

/** The centred head of a page: a picture, the title and what it means. */
export function Lead({ picture, title, body, alert = false, style }: LeadProps) {
  return (
    <View style={[styles.column, style]}>
      {picture}
      <Txt v="screenTitle" align="center" accessibilityRole="header">
        {title}
      </Txt>
      <Txt
        color={alert ? 'errorText' : 'fg2'}
        align="center"
        accessibilityRole={alert ? 'alert' : undefined}
        style={styles.body}
      >
        {body}
      </Txt>
    </View>
  );
}

const styles = StyleSheet.create({
  column: { alignItems: 'center', gap: 14 },
  body: { maxWidth: 358 },
});
