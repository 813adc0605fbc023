import { useQuery } from '@tanstack/react-query';
import { usePathname } from 'expo-router';
import { useEffect, useState } from 'react';

import { threadsQuery } from '@/core/chat/chat-api';
import { useSignedIn } from '@/core/session';
import { useSystem } from '@/core/system';
import { markAsked, wasAsked } from '@/shell/permissions/ask';
import { presentOnOpen, sheetClosed } from '@/shell/tabs/open-sheets';

import { shouldAskOnHome } from './ask-on-home';
import { enablePush } from './engine';

const HOME_ONCE = 'home';
const ASK_AFTER_MS = 1_200;

async function offer(): Promise<void> {
  await enablePush({ once: HOME_ONCE }).catch(() => {});
  markAsked('notifications', HOME_ONCE);
  sheetClosed('notifications');
}

/** Offers notifications once an installation: on Home, when there is somebody who could write. */
export function NotificationsAsk() {
  const [asked, setAsked] = useState(() => wasAsked('notifications', HOME_ONCE));
  const threads = useQuery({ ...threadsQuery, enabled: false }).data;
  const due = shouldAskOnHome({
    pathname: usePathname(),
    signedIn: useSignedIn(),
    conversations: threads?.length ?? 0,
    blocked: useSystem(({ gate, sessionEnded, fatal }) => Boolean(gate || sessionEnded || fatal)),
    asked,
  });

  useEffect(() => {
    if (!due) return;
    let begun = false;
    const begin = () => {
      begun = true;
      setAsked(true);
      void offer();
    };
    const timer = setTimeout(() => presentOnOpen('notifications', begin), ASK_AFTER_MS);
    return () => {
      clearTimeout(timer);
      if (!begun) sheetClosed('notifications');
    };
  }, [due]);

  return null;
}
