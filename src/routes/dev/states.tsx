import { useLocalSearchParams } from 'expo-router';
import { useState, type ReactNode } from 'react';
import { ScrollView, View } from 'react-native';

import { searchFilter } from '@/core/search-fold';
import { useI18n } from '@/i18n/use-i18n';
import type { Permission } from '@/platform/permissions';
import { Button } from '@/ui/controls/Button';
import { PendingRing } from '@/ui/controls/loaders';
import { SearchField } from '@/ui/fields/SearchField';
import { DG } from '@/ui/glyphs/glyphs';
import { TextLink } from '@/ui/links';
import { Marked } from '@/ui/search/Marked';
import { SearchError } from '@/ui/search/SearchError';
import { SearchMessage } from '@/ui/search/SearchMessage';
import { SearchSkeleton } from '@/ui/search/SearchSkeleton';
import { useSearchRecents } from '@/ui/search/recents';
import { useSearchQuery } from '@/ui/search/use-search-query';
import { Accordion } from '@/ui/states/Accordion';
import { BottomActionBar } from '@/ui/states/BottomActionBar';
import { DeniedScreen } from '@/ui/states/DeniedScreen';
import { EmptyState } from '@/ui/states/EmptyState';
import { Hint } from '@/ui/states/Hint';
import { InlineNote } from '@/ui/states/InlineNote';
import { LoadingOverlay } from '@/ui/states/LoadingOverlay';
import { OfflineBanner } from '@/ui/states/OfflineBanner';
import { PermissionSheet } from '@/ui/states/PermissionSheet';
import { StatusStrip } from '@/ui/states/StatusStrip';
import { SuccessMark } from '@/ui/states/SuccessMark';
import { useTheme } from '@/ui/theme';
import { Txt } from '@/ui/Txt';

const nop = () => {};

export default function States() {
  const { s = 'empty', k = 'camera' } = useLocalSearchParams<{ s?: string; k?: string }>();
  const { c } = useTheme();
  const { t, lang } = useI18n();
  const fa = lang === 'fa';
  const kind = k.split('-')[0] as Permission;
  const [open, setOpen] = useState(true);
  const pages: Record<string, ReactNode> = {
    empty: (
      <Page>
        <EmptyState
          message={t('j9.network.body')}
          action={{ label: t('common.retry'), onPress: nop }}
          footer={<TextLink label={t('common.notNow')} onPress={nop} />}
        />
        <EmptyState
          title={t('j9.maintenance.title')}
          message={t('j9.maintenance.bodyNoTime')}
          mintDot
          primary={{ label: t('common.retry'), onPress: nop }}
          link={{ label: t('common.notNow'), onPress: nop }}
        />
      </Page>
    ),
    notes: (
      <Page>
        <OfflineBanner visible />
        <Hint text={t('j9.hint.conversations')} onDismiss={nop} />
        <InlineNote
          title={fa ? 'قبل از اولین قرار' : 'Before a first date'}
          text={fa ? 'جای عمومی قرار بذار و به یه دوست بگو.' : 'Meet somewhere public and tell a friend.'}
          onClose={nop}
        />
        <InlineNote
          advice
          text={
            fa ? 'کسی ازت پول خواست؟ همین‌جا گزارش بده.' : 'Asked for money? Report it right here.'
          }
        />
        <StatusStrip
          lead={<PendingRing />}
          text={fa ? 'داریم هویتت رو بررسی می‌کنیم؛ معمولاً کمتر از یه روز.' : 'We’re checking your identity; usually under a day.'}
          action={{ label: fa ? 'جزئیات' : 'Details', onPress: nop }}
        />
        <StatusStrip soft lead={<PendingRing />} text={fa ? 'یه لحظه' : 'Under way'} />
        <Accordion title={fa ? 'چطور گزارش بدم؟' : 'How do I report someone?'} testID="acc">
          <Txt size={13.5} color="fg2">
            {fa ? 'روی پرچم بالای پروفایل بزن، دلیل رو انتخاب کن. گزارش‌ها ناشناسن.' : 'Tap the flag at the top of their profile and choose a reason.'}
          </Txt>
        </Accordion>
        <Accordion title={fa ? 'بسته' : 'Held open'} open testID="acc2">
          <Txt size={13.5} color="fg2">
            body
          </Txt>
        </Accordion>
        <SuccessMark label={fa ? 'تأیید شد' : 'Verified'} />
      </Page>
    ),
    perm: (
      <Page>
        <Button label="open" testID="open" onPress={() => setOpen(true)} />
        <PermissionSheet
          kind={kind}
          variant={(k.split('-')[1] as 'precise') ?? 'default'}
          open={open}
          onContinue={() => setOpen(false)}
          onNotNow={() => setOpen(false)}
        />
      </Page>
    ),
    denied: <DeniedScreen kind={kind} onOpenSettings={nop} onContinue={nop} />,
    loading: (
      <Page>
        <Txt>{t('j9.network.body')}</Txt>
        <Button label="below" onPress={() => alert('reached')} testID="below" />
        <LoadingOverlay visible />
      </Page>
    ),
    search: <Search />,
    messages: (
      <Page>
        <SearchError offline onRetry={nop} testID="e1" />
        <SearchMessage
          title={t('search.settings.empty.title')}
          body={t('search.settings.empty.body')}
          action={{ label: t('search.settings.empty.action'), onPress: nop, icon: DG.chat }}
        >
          <TextLink label={t('common.notNow')} onPress={nop} />
        </SearchMessage>
      </Page>
    ),
    skeleton: (
      <Page>
        <SearchSkeleton rows={2} testID="sk" />
        <SearchSkeleton rows={2} leading="avatar" />
        <SearchSkeleton rows={1} leading="none" />
        <Marked v="rowLabelStrong" text="Sara Ahmadi" query="ahm" isolate />
        <Marked text="کتاب‌خانه‌ی ملی ایران" query="كتابخانه" />
        <Marked text="Tehran books and کتاب" query="کتاب teh" />
        <Marked text="no query" />
        <Marked text="ranges here" query="here" ranges={[[0, 6]]} />
      </Page>
    ),
  };
  return (
    <View style={{ flex: 1, backgroundColor: c.canvas }}>
      {pages[s]}
      {s === 'notes' && (
        <BottomActionBar>
          <Button size={48} kind="outline" width="flex" label={t('common.notNow')} onPress={nop} />
          <Button size={48} width="flex" label={t('common.retry')} onPress={nop} />
        </BottomActionBar>
      )}
    </View>
  );
}

function Page({ children }: { children: ReactNode }) {
  return (
    <ScrollView style={{ flex: 1 }} contentContainerStyle={{ padding: 20, gap: 16, flexGrow: 1 }}>
      {children}
    </ScrollView>
  );
}

const TOWNS = ['تهران', 'تبریز', 'Tabas', 'Tehran', 'کتاب‌خانه', 'کتاب', 'مشهد', 'شیراز', 'Shiraz'];

function Search() {
  const { wait = '400' } = useLocalSearchParams<{ wait?: string }>();
  const [log, setLog] = useState('');
  const search = useSearchQuery(async (query, signal) => {
    setLog((was) => `${was} >${query}`);
    signal.addEventListener('abort', () => setLog((was) => `${was} x${query}`));
    await new Promise((done) => setTimeout(done, Number(wait) / query.length));
    if (query.includes('!')) throw new Error('no');
    return searchFilter(TOWNS, query, (town) => town);
  });
  const { recents, add, remove, clear } = useSearchRecents('demo');
  return (
    <Page>
      <SearchField
        value={search.query}
        onChangeText={search.setQuery}
        onClear={search.clear}
        onSubmit={() => {
          add(search.query);
          search.submit();
        }}
        placeholder="search"
        testID="q"
      />
      <Txt testID="phase">{`${search.phase} ${search.pending}`}</Txt>
      <Txt testID="log">{log}</Txt>
      {recents.map((recent) => (
        <TextLink key={recent} label={`- ${recent}`} onPress={() => remove(recent)} />
      ))}
      <TextLink label="clear recents" onPress={clear} />
      {search.phase === 'loading' && !search.results.length && <SearchSkeleton testID="skeleton" />}
      {search.phase === 'error' && (
        <SearchError offline={search.offline} onRetry={search.retry} testID="error" />
      )}
      {search.phase === 'empty' && <SearchMessage title="none" testID="none" />}
      {search.results.map((town) => (
        <Marked key={town} text={town} query={search.ranQuery ?? ''} testID="hit" />
      ))}
    </Page>
  );
}
