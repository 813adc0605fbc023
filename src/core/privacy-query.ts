import { queryOptions } from '@tanstack/react-query';

import { http } from './http';
import { readInTurn } from './keep-answer';
import { askOn } from './query-client';
import { keys } from './query-keys';
import type { PrivacySettings } from './wire/settings';

/** Here, not with the privacy screens: the consent to analytics reads it as well. */
export const privacyQuery = queryOptions({
  queryKey: keys.settings.privacy,
  queryFn: ({ signal }) =>
    readInTurn(keys.settings.privacy, () => http.get<PrivacySettings>('/settings/privacy', { signal })),
  refetchInterval: askOn,
});
