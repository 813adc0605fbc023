import { FlashList } from '@shopify/flash-list';
import { Text, View } from 'react-native';

const rows = Array.from({ length: 500 }, (_, i) => i);

/** What the list costs without the app's own rows. */
export default function PlainList() {
  return (
    <View testID="plain-list" style={{ flex: 1 }}>
      <FlashList data={rows} renderItem={({ item }) => <Text style={{ height: 61 }}>{item}</Text>} />
    </View>
  );
}
