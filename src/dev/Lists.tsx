import { useInfiniteQuery } from '@tanstack/react-query';
import { useRef, useState } from 'react';
import { View } from 'react-native';

import { useI18n } from '@/i18n/use-i18n';
import { Card } from '@/ui/Card';
import { TwoTabs } from '@/ui/choice/TwoTabs';
import { Button } from '@/ui/controls/Button';
import { ListSkeleton } from '@/ui/lists/ListSkeleton';
import { PagedList } from '@/ui/lists/PagedList';
import { useRefresh } from '@/ui/lists/use-refresh';
import { Sheet } from '@/ui/overlay/Sheet';
import { useToast } from '@/ui/overlay/use-toast';
import { Ticking } from '@/ui/Ticking';
import { Txt } from '@/ui/Txt';

import { Gallery, Status, useL } from './frame';

const PAGE = 20;
/** The second page is empty, and the third fails the first time. */
const PAGES = [0, null, PAGE, 2 * PAGE];

function useSamplePages() {
  const failed = useRef(false);
  return useInfiniteQuery({
    queryKey: ['gallery', 'pages'],
    gcTime: 0,
    retry: false,
    initialPageParam: 0,
    async queryFn({ pageParam }): Promise<number[]> {
      await new Promise((resolve) => setTimeout(resolve, 400));
      if (pageParam === 2 && !failed.current) {
        failed.current = true;
        throw new Error('sample');
      }
      const first = PAGES[pageParam];
      return first === null ? [] : Array.from({ length: PAGE }, (_, i) => first + i + 1);
    },
    getNextPageParam: (_last, all) => (all.length < PAGES.length ? all.length : null),
  });
}

export function Lists() {
  const l = useL();
  const { t, digits, clock } = useI18n();
  const toast = useToast();
  const pages = useSamplePages();
  const [columns, setColumns] = useState<'1' | '2'>('1');
  const [refreshes, setRefreshes] = useState(0);
  const [open, setOpen] = useState(false);
  const pull = useRefresh(() => pages.refetch().then(() => setRefreshes((n) => n + 1)));
  const fail = () =>
    toast.show({
      kind: 'error',
      text: t('common.errorGeneric'),
      action: { label: t('common.retry'), onPress: () => setOpen(false) },
    });

  return (
    <Gallery
      title={['فهرست‌ها', 'Lists']}
      scroll={false}
      footer={<Button label={l('برگه‌ی تیره', 'Dark sheet')} onPress={() => setOpen(true)} />}
    >
      <TwoTabs
        options={[
          { value: '1', label: l('یک ستون', 'One column') },
          { value: '2', label: l('دو ستون', 'Two columns') },
        ]}
        value={columns}
        onChange={setColumns}
      />
      <View style={{ flex: 1, marginHorizontal: -20 }}>
        <PagedList
          testID="sample-list"
          items={pages.data?.pages.flat() ?? []}
          keyOf={String}
          render={(n) => (
            <Card testID={`row-${n}`}>
              <Txt>{l(`ردیف ${digits(n)}`, `Row ${n}`)}</Txt>
            </Card>
          )}
          columns={Number(columns)}
          gap={10}
          header={<Status>{`refreshes ${refreshes}`}</Status>}
          empty={<ListSkeleton />}
          end={<Status>end</Status>}
          pages={pages}
          pull={pull}
          contentContainerStyle={{ paddingHorizontal: 20 }}
        />
      </View>
      <Sheet open={open} onClose={() => setOpen(false)} ground="inverse" testID="dark-sheet">
        <Txt v="sheetTitle" color="onInverse" align="center">
          {l('+۱۰٬۰۰۰ امتیاز', '+10,000 points')}
        </Txt>
        <Ticking v="dial" color="onInverse">
          {clock(2013)}
        </Ticking>
        <Button label={l('خطا', 'Error')} onPress={fail} />
      </Sheet>
    </Gallery>
  );
}
