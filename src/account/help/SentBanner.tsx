import { StyleSheet, View } from 'react-native';

import { Card } from '@/ui/Card';
import { DotSpring } from '@/ui/DotSpring';
import { NewsView } from '@/ui/live';
import { rise, useRm } from '@/ui/motion';
import { useTheme } from '@/ui/theme';
import { Txt } from '@/ui/Txt';

/** A ticket has just arrived at the service. */
export function SentBanner({ text }: { text: string }) {
  const { c } = useTheme();
  const rm = useRm();
  return (
    <NewsView entering={rise(rm)} testID="ticket-sent">
      <Card edged style={styles.card}>
        <View aria-hidden style={[styles.ring, { borderColor: c.edge }]}>
          <DotSpring size={9} color={c.verified} delay={120} />
        </View>
        <Txt size={14} style={styles.text}>
          {text}
        </Txt>
      </Card>
    </NewsView>
  );
}

const styles = StyleSheet.create({
  card: { flexDirection: 'row', alignItems: 'center', gap: 12, paddingVertical: 14 },
  ring: {
    width: 22,
    height: 22,
    borderRadius: 11,
    borderWidth: 2,
    alignItems: 'center',
    justifyContent: 'center',
  },
  text: { flex: 1 },
});
