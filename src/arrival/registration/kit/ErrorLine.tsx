import { StyleSheet, View } from 'react-native';

import { Dg } from '@/ui/glyphs/glyphs';
import { Txt } from '@/ui/Txt';

import { useSeen } from './sight';

interface ErrorLineProps {
  children: string;
  testID?: string;
  glyph?: boolean;
}

/** What is wrong with the field above; spoken as soon as it shows. */
export function ErrorLine({ children, testID, glyph = true }: ErrorLineProps) {
  const line = useSeen();
  return (
    <View ref={line} style={styles.row}>
      {glyph && (
        <View style={styles.glyph}>
          <Dg name="warning" size={16} color="errorText" />
        </View>
      )}
      <Txt
        testID={testID}
        size={13}
        lh={20}
        color="errorText"
        accessibilityRole="alert"
        aria-live="assertive"
        style={styles.text}
      >
        {children}
      </Txt>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 6 },
  glyph: { height: 20, justifyContent: 'center' },
  text: { flex: 1 },
});
