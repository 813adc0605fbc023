import { router } from 'expo-router';
import { useState } from 'react';

import { accountApi, useAccountState } from '@/core/account-api';
import { isBlankQuery } from '@/core/search-fold';
import { useI18n } from '@/i18n/use-i18n';
import { SearchField } from '@/ui/fields/SearchField';
import { useApiErrorToast } from '@/ui/overlay/error-copy';
import { FormScreen } from '@/ui/page-scaffolds';
import { useOnceInFront } from '@/ui/use-once-in-front';

import { DeleteDialog } from '../lifecycle/DeleteDialog';
import { LogoutDialog } from '../lifecycle/LogoutDialog';
import { buildSettingsIndex, type SettingsEntry } from '../search/settings-index';
import { SettingsResults } from '../search/SettingsResults';

import { HubGroups } from './HubGroups';

export function Settings() {
  const { t } = useI18n();
  const showError = useApiErrorToast();
  const deleting = Boolean(useAccountState().data?.deletionDueAt);
  const [index] = useState(buildSettingsIndex);
  const [query, setQuery] = useState('');
  const [dialog, setDialog] = useState<'logout' | 'delete' | null>(null);
  const [justPaused, setJustPaused] = useState(false);
  const browsing = isBlankQuery(query);
  const close = () => setDialog(null);

  function open({ id, route, focus }: Pick<SettingsEntry, 'id' | 'route' | 'focus'>) {
    if (deleting && route === '/settings/pause') router.push('/settings/delete');
    else if (id === 'logout' || id === 'delete') setDialog(id);
    else router.push({ pathname: route, params: focus ? { focus } : {} });
  }

  const pauseInstead = () => accountApi.pause(true).then(() => setJustPaused(true), showError);

  useOnceInFront(justPaused, () => {
    setJustPaused(false);
    router.push('/settings/pause');
  });

  return (
    <>
      <FormScreen title={t('j7.settings.title')} coralDot={browsing} testID="settings">
        <SearchField
          value={query}
          onChangeText={setQuery}
          placeholder={t('search.settings.placeholder')}
          helper={browsing ? t('search.settings.helper') : undefined}
          testID="settings-search"
        />
        {browsing ? (
          <HubGroups onOpen={open} />
        ) : (
          <SettingsResults index={index} query={query} onOpen={open} />
        )}
      </FormScreen>
      <LogoutDialog open={dialog === 'logout'} onClose={close} />
      <DeleteDialog open={dialog === 'delete'} onClose={close} onPauseInstead={() => void pauseInstead()} />
    </>
  );
}
