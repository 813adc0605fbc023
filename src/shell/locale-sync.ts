import { useEffect } from 'react';

import { deviceTimeZone } from '@/core/auth';
import { http } from '@/core/http';
import { keepAnswer } from '@/core/keep-answer';
import { useLangValue, type Lang } from '@/core/prefs';
import { keys } from '@/core/query-keys';
import { useSession } from '@/core/session';
import { accountCache } from '@/core/storage';
import type { LocaleSettings } from '@/core/wire/settings';

const SYNCED = 'settings.localeSynced';

const patchLocale = (body: { locale: Lang; timezone?: string }) =>
  keepAnswer(keys.settings.locale, () => {
    // Without an answer nobody knows which pair the service holds.
    accountCache.remove(SYNCED);
    return http.patch<LocaleSettings>('/settings/locale', body);
  });

/** Tells the service the member's language and time zone, once for each pair. */
export function useLocaleSync(): void {
  const lang = useLangValue();
  const signedIn = useSession((s) => s.status === 'signedIn' && s.accessToken !== null);

  useEffect(() => {
    if (!signedIn) return;
    const timezone = deviceTimeZone();
    const pair = `${lang}|${timezone ?? ''}`;
    if (accountCache.getString(SYNCED) === pair) return;
    patchLocale({ locale: lang, timezone }).then(
      () => accountCache.set(SYNCED, pair),
      () => {},
    );
  }, [lang, signedIn]);
}
