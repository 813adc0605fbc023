import { useState } from 'react';
import { Text } from 'react-native';

import { CountrySheet } from '@/about-me/CountrySheet';
import { VirtualList } from '@/platform/view/virtual-list';
import { Button } from '@/ui/controls/Button';
import { SearchField } from '@/ui/fields/SearchField';
import { Sheet, SheetScrollView } from '@/ui/overlay/Sheet';
import { Screen } from '@/ui/Screen';

const ROW = 52;
const rows = Array.from({ length: 249 }, (_, i) => `${i % 12 ? 'North' : 'South'} ${i}`);
const nothing = () => undefined;

/** The sheet of countries, and one with as many plain texts. */
export default function Countries() {
  const [open, setOpen] = useState<string>();
  return (
    <Screen>
      {['countries', 'plain'].map((list) => (
        <Button key={list} label={list} onPress={() => setOpen(list)} testID={`open-${list}`} />
      ))}
      <CountrySheet open={open === 'countries'} onClose={nothing} selected={[]} onPick={nothing} />
      <Sheet open={open === 'plain'} onClose={nothing} top={64} padding={{ top: 10, side: 16 }}>
        <PlainList />
      </Sheet>
    </Screen>
  );
}

function PlainList() {
  const [query, setQuery] = useState('');
  return (
    <>
      <SearchField value={query} onChangeText={setQuery} />
      <VirtualList<string>
        data={rows.filter((row) => row.toLowerCase().startsWith(query))}
        getItem={(all, index) => all[index]}
        getItemCount={(all) => all.length}
        getItemLayout={(_, index) => ({ index, length: ROW, offset: index * ROW })}
        keyExtractor={String}
        renderItem={({ item }) => <Text style={{ height: ROW }}>{item}</Text>}
        renderScrollComponent={(props) => <SheetScrollView {...props} />}
        initialNumToRender={16}
        windowSize={7}
      />
    </>
  );
}
