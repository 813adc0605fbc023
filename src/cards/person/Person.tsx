import { router, useLocalSearchParams } from 'expo-router';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { usePersonProfile } from '@/core/deck/discover-api';
import { ApiError } from '@/core/errors';
import type { ProfileCard } from '@/core/wire/discover';
import type { InterestElement } from '@/core/wire/interest';
import { useI18n } from '@/i18n/use-i18n';
import { useVerifyGate } from '@/identity/use-verify-gate';
import { useNoticeDestination } from '@/notifications/use-notice-destination';
import { BlockDialog } from '@/safety/BlockDialog';
import { useJustBlocked } from '@/safety/just-blocked';
import { reportHref, unsafeHref } from '@/safety/report-links';
import { ReportMenu, type ReportChoice } from '@/safety/ReportMenu';
import { useScreenshotGuard } from '@/safety/screenshot-guard';
import { firstLoadView, useFirstLoad } from '@/shell/first-load';
import { NetworkErrorView } from '@/shell/NetworkErrorView';
import { PushedHeader } from '@/ui/controls/headers';
import { ArcLoader } from '@/ui/controls/loaders';
import { useTheme } from '@/ui/theme';

import { ActionBar } from '../ActionBar';
import { useLeave } from '../use-leave';
import { PersonDetails } from './PersonDetails';
import { useDecision } from './use-decision';

/** One person in full. */
export function Person() {
  const { id, readonly, from } = useLocalSearchParams<{ id: string; readonly?: string; from?: string }>();
  const { c } = useTheme();
  const { t } = useI18n();
  const insets = useSafeAreaInsets();
  const query = usePersonProfile(id);

  const blocked = useJustBlocked().includes(id);
  const gone = blocked || (query.error instanceof ApiError && query.error.status === 404);
  const view = firstLoadView(useFirstLoad(query), gone);
  // A refusal left over from an earlier visit counts only once it is repeated.
  const refused = blocked || (gone && !query.isFetching);
  const person = gone ? undefined : query.data;
  const explained = useNoticeDestination(
    `/person/${id}`,
    refused ? 'not_found' : person ? 'ready' : 'loading',
  );
  const leave = useLeave(refused && !explained && router.canGoBack());
  const readOnly = readonly === '1';

  return (
    <View
      testID="person"
      style={[
        styles.screen,
        { backgroundColor: c.canvas, paddingTop: insets.top, paddingBottom: insets.bottom },
      ]}
    >
      <PushedHeader title={(readOnly && person?.firstName) || t('j4.details.title')} style={styles.header} />
      {view === 'skeleton' && <ArcLoader label={t('common.loading')} style={styles.loader} />}
      {view === 'network' && <NetworkErrorView error={query.error} onRetry={() => void query.refetch()} />}
      {person && (
        <Loaded
          key={person.id}
          person={person}
          readOnly={readOnly}
          responded={readOnly && from === 'glances'}
          leave={leave}
        />
      )}
    </View>
  );
}

interface LoadedProps {
  person: ProfileCard;
  readOnly: boolean;
  responded: boolean;
  leave: () => void;
}

function Loaded({ person, readOnly, responded, leave }: LoadedProps) {
  const { id, firstName: name } = person;
  const [open, setOpen] = useState<'menu' | 'block' | null>(null);
  const { busy, like, pass } = useDecision(person, leave);
  const { guard, sheet } = useVerifyGate();
  const notice = useScreenshotGuard(person.screenshotProtect, name);

  const showInterest = (element?: InterestElement) => guard('interest', () => like(element), { name });

  function choose(choice: ReportChoice) {
    setOpen(choice === 'block' ? 'block' : null);
    if (choice === 'hide') pass();
    if (choice === 'unsafe') router.push(unsafeHref(id, { entry: 'profile', name }));
    if (choice === 'profile') router.push(reportHref(id, { entry: 'profile', name }));
  }

  return (
    <>
      <PersonDetails
        person={person}
        responded={responded}
        onReport={() => setOpen('menu')}
        onInterest={readOnly ? undefined : showInterest}
      />
      {!readOnly && <ActionBar disabled={busy} onNotNow={pass} onInterested={() => showInterest()} />}
      <ReportMenu open={open === 'menu'} name={name} onClose={() => setOpen(null)} onChoose={choose} />
      <BlockDialog
        open={open === 'block'}
        userId={id}
        name={name}
        onClose={() => setOpen(null)}
        onBlocked={leave}
      />
      {sheet}
      {notice}
    </>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  header: { marginHorizontal: 18 },
  loader: { margin: 'auto' },
});
