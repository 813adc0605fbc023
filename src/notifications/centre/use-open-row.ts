import { useLocalSearchParams, useNavigation } from 'expo-router';
import { useEffect, useEffectEvent, useRef, useState } from 'react';

import { serviceNow } from '@/core/service-clock';
import type { AppNotification } from '@/core/wire/notices';
import { useI18n } from '@/i18n/use-i18n';

import { markRowRead, resolveNotices } from '../notice-changes';
import { textOf } from '../notice-ref';
import { CENTRE, inList } from '../notice-routes';
import { openNotice } from '../open-notice';
import { rowView } from '../row-view';
import { rowDot } from './row-time';

/** Opens a row when it is pressed, and once the one that the `open` parameter names, as soon as the list has it. */
export function useOpenRow(rows: AppNotification[]) {
  const { lang } = useI18n();
  const navigation = useNavigation();
  const [reviewed, setReviewed] = useState<AppNotification | null>(null);

  function openRow(row: AppNotification) {
    // The second of two quick taps.
    if (!navigation.isFocused()) return;
    const { id, kind, destination, payload } = row;
    const { route } = rowView(row, lang);
    if (!row.read) markRowRead(id).catch(() => {});
    if (route === null) setReviewed(row);

    if (route === null || route === CENTRE || inList(destination)) {
      if (rowDot(row, serviceNow())) resolveNotices([id]).catch(() => {});
    } else {
      // The row knows a way for an interest that has neither destination nor link.
      openNotice({ id, kind, destination, threadId: textOf(payload.threadId), link: route });
    }
  }

  const { open } = useLocalSearchParams<{ open?: string }>();
  const wanted = rows.find(({ id }) => id === open);
  const wantedId = wanted?.id;
  const handled = useRef<string>(undefined);
  const openWanted = useEffectEvent(() => {
    handled.current = wantedId;
    if (wanted) openRow(wanted);
  });
  useEffect(() => {
    if (!wantedId || wantedId === handled.current) return;
    const timer = setTimeout(() => openWanted());
    return () => clearTimeout(timer);
  }, [wantedId]);

  return { openRow, reviewed, closeReview: () => setReviewed(null) };
}
