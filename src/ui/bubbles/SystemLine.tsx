import { StyleSheet, View } from 'react-native';

import { useTheme } from '../theme';
import { Txt } from '../Txt';

interface SystemLineProps {
  text: string;
  dot?: boolean;
  testID?: string;
}

/** A quiet line in the middle of a conversation, about something that happened in it. */
export function SystemLine({ text, dot = false, testID }: SystemLineProps) {
  const { c } = useTheme();
  return (
    <View testID={testID} style={styles.line}>
      {dot && <View style={[styles.dot, { backgroundColor: c.fg3 }]} />}
      <Txt v="meta" color="fg3" align="center" style={styles.text}>
        {text}
      </Txt>
    </View>
  );
}

const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 8, paddingVertical: 6 },
  dot: { width: 6, height: 6, borderRadius: 3 },
  text: { flexShrink: 1 },
});
