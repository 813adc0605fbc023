import { useState } from 'react';

import { useMe } from '@/core/me';

import { useAboutReminders } from './about-api';
import { stillMissing } from './fields';

/** `fields` is null while no card is due. */
export function useAboutFeedCard() {
  const listed = useAboutReminders().data?.feedCard?.fields ?? [];
  const fields = stillMissing(listed, useMe().data?.about ?? null).slice(0, 2);
  const [dismissed, setDismissed] = useState(false);
  return { fields: fields.length ? fields : null, dismissed, dismiss: () => setDismissed(true) };
}
