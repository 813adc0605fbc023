import { useLocalSearchParams } from 'expo-router';
import { Text } from 'react-native';

import { VirtualList } from '@/platform/view/virtual-list';

const STYLE = { maxWidth: '78%', margin: 12, fontSize: 17, lineHeight: 31 } as const;

/** A conversation's texts without its bubbles, in the same kind of list. */
export default function Texts() {
  const { texts, count } = useLocalSearchParams<{ texts: string; count: string }>();
  const each: string[] = JSON.parse(texts);
  return (
    <VirtualList<string>
      testID="texts"
      inverted
      data={each}
      getItem={(_, i) => each[i % each.length]}
      getItemCount={() => Number(count)}
      keyExtractor={(_, i) => String(i)}
      renderItem={({ item }) => <Text style={STYLE}>{item}</Text>}
      windowSize={11}
    />
  );
}
