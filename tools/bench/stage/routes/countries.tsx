import { useState } from 'react';
import { Text } from 'react-native';

import { CountrySheet } from '@/about-me/CountrySheet';
import { Button } from '@/ui/controls/Button';
import { SearchField } from '@/ui/fields/SearchField';
import { PagedList } from '@/ui/lists/PagedList';
import { Sheet } from '@/ui/overlay/Sheet';
import { Screen } from '@/ui/Screen';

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
      <Sheet open={open === 'plain'} onClose={nothing} top={64}>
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
      <PagedList
        items={rows.filter((row) => row.toLowerCase().startsWith(query))}
        keyOf={String}
        render={(row) => <Text style={{ height: 52 }}>{row}</Text>}
      />
    </>
  );
}
