import { Text, View } from 'react-native';

import { PagedList } from '@/ui/lists/PagedList';

const rows = Array.from({ length: 500 }, (_, i) => i);

/** What the list costs without the app's own rows. */
export default function PlainList() {
  return (
    <View testID="plain-list" style={{ flex: 1 }}>
      <PagedList items={rows} keyOf={String} render={(item) => <Text style={{ height: 61 }}>{item}</Text>} />
    </View>
  );
}
