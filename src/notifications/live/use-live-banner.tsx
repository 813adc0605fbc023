import { useEffect, useEffectEvent, useRef, useState } from 'react';

import { useCallStore } from '@/core/chat/call-store';
import { queryClient } from '@/core/query-client';
import { keys } from '@/core/query-keys';
import { useRealtimeEvent } from '@/core/realtime';
import { useSignedIn } from '@/core/session';
import { listed } from '@/i18n/listed';
import { useI18n } from '@/i18n/use-i18n';
import { appPhase } from '@/platform/lifecycle';
import { useBanner } from '@/ui/overlay/banner';

import { firstTime } from '../first-time';
import { textOf } from '../notice-ref';
import { notificationRoute } from '../notice-routes';
import { openNotice } from '../open-notice';
import { bannerGlyph } from '../row-icons';
import { rowView } from '../row-view';
import { destinationShowing, pathShowing, type ShownRoute } from '../showing';
import { listenNotices, offerNotice, type LiveNotice } from './live-notices';
import { NoticeBanner } from './NoticeBanner';

const REMEMBERED = 100;

function onShow(notice: LiveNotice, route: ShownRoute): boolean {
  // A match leads to its conversation, but its moment tells of it too.
  if (notice.kind === 'match' && route.pathname === '/mutual') return true;
  return notice.destination
    ? destinationShowing(notice.destination, route)
    : pathShowing(notificationRoute(notice), route);
}

/** Shows what arrives while the app is open: once, by however many ways it comes, and not on its own screen. */
export function useLiveBanner(route: ShownRoute): void {
  const { lang } = useI18n();
  const banner = useBanner();
  const signedIn = useSignedIn();
  // A tap would lay another screen over the buttons that answer the call.
  const ringing = useCallStore((calls) => calls.ringing);
  const [isNew] = useState(() => firstTime(REMEMBERED));
  const told = useRef<LiveNotice | null>(null);

  const take = useEffectEvent((notice: LiveNotice): boolean => {
    const { id, kind, title, body } = notice;
    if (!signedIn) return false;
    // Discover tells of an interest in its own way.
    if (kind === 'interest' || !isNew(id ?? [kind, title, body].join(':'))) return true;
    queryClient.hearOf(keys.notifications.all);
    if (ringing || onShow(notice, route)) return true;

    const view = rowView(notice, lang);
    if (!view.title) return false;
    const meta = view.body ?? body;
    banner.show({
      announce: listed(lang, view.title, meta),
      edge: { top: 0, side: 10 },
      onDismiss: () => {
        if (told.current === notice) told.current = null;
      },
      render: ({ dismiss }) => (
        <NoticeBanner
          glyph={bannerGlyph(kind, view.lead)}
          title={view.title}
          meta={meta}
          onPress={() => {
            dismiss();
            openNotice(notice);
          }}
        />
      ),
    });
    told.current = notice;
    return true;
  });
  useEffect(() => listenNotices((notice) => take(notice)), []);

  // The screen may come by itself a moment later, as the celebration of a verification does.
  useEffect(() => {
    if (told.current && (ringing || onShow(told.current, route))) banner.hide();
  }, [route, ringing, banner]);

  // Without a title, as when its switch is off, the event only brings the list and the dots up to date.
  useRealtimeEvent('notification', ({ id, kind, title, body = '', params, destination }) => {
    const payload = params ?? {};
    // A call keeps the connection up in the background, where the push tells of it.
    if (title && appPhase() !== 'background')
      offerNotice({ id, kind, title, body, payload, destination, threadId: textOf(payload.threadId) });
  });
}
