import { UserIcon } from 'phosphor-react-native/src/icons/User';
import { View } from 'react-native';

import { PagedList } from '@/ui/lists/PagedList';
import { ListRow } from '@/ui/rows/ListRow';

const rows = Array.from({ length: 500 }, (_, i) => i);
const nothing = () => undefined;

export default function List() {
  return (
    <View testID="list" style={{ flex: 1 }}>
      <PagedList
        items={rows}
        keyOf={String}
        render={(item) => (
          <ListRow icon={UserIcon} label={`ردیف ${item}`} sub={`Row ${item}`} onPress={nothing} />
        )}
      />
    </View>
  );
}
