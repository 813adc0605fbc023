import { useEffect } from 'react';

import { restoreSession, useSession } from '@/core/session';
import { land } from '@/shell/navigate';

/** For a step that needs an account: a link can open it for somebody who isn't signed in. */
export function useMemberStep(): void {
  useEffect(() => {
    let shown = true;
    void restoreSession().then(() => {
      if (shown && useSession.getState().status === 'signedOut') land('/');
    });
    return () => {
      shown = false;
    };
  }, []);
}
