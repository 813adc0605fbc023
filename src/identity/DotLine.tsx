import { StyleSheet, View } from 'react-native';

import { Txt } from '@/ui/Txt';

import { Dot } from './Dot';

const LINE = 22;

/** What went wrong, in bold after a red dot, or one piece of advice on it. */
export function DotLine({ kind, text }: { kind: 'trouble' | 'advice'; text: string }) {
  const trouble = kind === 'trouble';
  return (
    <View style={styles.row}>
      <View style={styles.dot}>
        <Dot size={trouble ? 8 : 6} color={trouble ? 'error' : 'fg2'} />
      </View>
      <Txt lh={LINE} weight={trouble ? 700 : 400} color={trouble ? 'fg' : 'fg2'} style={styles.text}>
        {text}
      </Txt>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 10 },
  dot: { width: 8, height: LINE, alignItems: 'center', justifyContent: 'center' },
  text: { flex: 1 },
});
