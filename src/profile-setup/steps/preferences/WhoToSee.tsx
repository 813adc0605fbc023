import { useMemo } from 'react';
import { StyleSheet, View } from 'react-native';

import { useFeed } from '@/core/deck/feed-store';
import { useI18n } from '@/i18n/use-i18n';
import { useUnfinished } from '@/shell/use-unfinished';
import { ArcLoader } from '@/ui/controls/loaders';
import { TextLink } from '@/ui/links';
import { AlertTxt } from '@/ui/live';

import { filtersApi, useFilters } from '../../filters-api';
import type { StepProps } from '../../wizard/step-values';
import { StepFooter } from '../../wizard/StepFooter';
import { StepShell } from '../../wizard/StepShell';
import { useCommit } from '../../wizard/use-commit';

import { inputOf, wishesIn, wishesOf, type Wishes } from './wishes';
import { WishesForm } from './WishesForm';

export function WhoToSee({ me, commit }: StepProps<'preferences'>) {
  const { t, lang } = useI18n();
  const filters = useFilters();
  const calendar = lang === 'fa' ? 'jalali' : 'gregorian';
  const [changed, change] = useUnfinished<Wishes | null>('wishes', null, filters.data);
  const own = me.profile?.gender ?? null;
  const wishes = useMemo(() => {
    if (changed) return wishesIn(changed, calendar);
    return filters.data ? wishesOf(filters.data, own, calendar) : null;
  }, [changed, filters.data, own, calendar]);
  const input = wishes && inputOf(wishes);

  const { busy, submit } = useCommit(async () => {
    if (!input) return;
    await filtersApi.save(input);
    // Discover may lie beneath the wizard, with the people of the old filters.
    const feed = useFeed.getState();
    if (feed.status !== 'idle') void feed.load();
    await commit({});
  });

  return (
    <StepShell
      busy={busy}
      testID="step-preferences"
      title={t('j3.see.title')}
      sub={t('j3.see.sub')}
      compact
      footer={<StepFooter label={t('j3.next')} valid={input !== null} busy={busy} onPress={submit} />}
    >
      {wishes ? (
        <WishesForm wishes={wishes} onChange={change} />
      ) : (
        <View style={styles.waiting}>
          {filters.isError || filters.isPaused ? (
            <>
              <AlertTxt v="body" color="fg2" align="center">
                {t('j3.see.loadError')}
              </AlertTxt>
              <TextLink kind="underlined" label={t('common.retry')} onPress={() => filters.refetch()} />
            </>
          ) : (
            <ArcLoader size={34} />
          )}
        </View>
      )}
    </StepShell>
  );
}

const styles = StyleSheet.create({ waiting: { flex: 1, alignItems: 'center', justifyContent: 'center' } });
