import { useEffect, useLayoutEffect, useState } from 'react';
import type { View } from 'react-native';

import { useHint } from '@/core/hints';
import type { ProfileCard } from '@/core/wire/discover';
import { useI18n } from '@/i18n/use-i18n';
import { useApiErrorToast } from '@/ui/overlay/error-copy';
import { useToast } from '@/ui/overlay/use-toast';

import { createCardActions } from './card-actions';
import { elementArc, personArc, within, type Box, type Point } from './feed/arc';
import type { FeedHandle } from './feed/FeedList';

export const ELEMENT_HINT = 'discover.element';

/** Null for a view that isn't drawn. */
const boxOf = (view: View | null | undefined) =>
  new Promise<Box | null>((resolve) => {
    if (!view) return resolve(null);
    view.measureInWindow((x, y, width, height) => resolve(width > 0 ? { x, y, width, height } : null));
  });

/** The views that the actions move and measure; each `hold` is given to its view as the ref. */
function createScenery() {
  let list: FeedHandle | null = null;
  let screen: View | null = null;
  let button: View | null = null;
  const names = new Map<string, View>();
  return {
    holdList: (handle: FeedHandle | null) => void (list = handle),
    holdScreen: (view: View | null) => void (screen = view),
    holdButton: (view: View | null) => void (button = view),
    holdName: (id: string, view: View | null) => void (view ? names.set(id, view) : names.delete(id)),
    list: () => list,
    async arcOf({ id }: ProfileCard, tap: Point | null, rtl: boolean) {
      const [origin, bar, name] = await Promise.all([screen, button, names.get(id)].map(boxOf));
      const arc = tap ? elementArc(tap, rtl) : bar && name && personArc(bar, name, rtl);
      return arc && origin ? within(origin, arc) : arc;
    },
  };
}

/** The card actions of one screen, tied to its views and its words. */
export function useCardActions(onBirthday: (card: ProfileCard) => void) {
  const { t, isRTL } = useI18n();
  const toast = useToast();
  const onError = useApiErrorToast();
  const hint = useHint(ELEMENT_HINT);
  const [actions] = useState(createCardActions);
  const [scenery] = useState(createScenery);

  useLayoutEffect(() =>
    actions.setStage({
      list: scenery.list,
      arcOf: (card, tap) => scenery.arcOf(card, tap, isRTL),
      onBegin: toast.endComplaint,
      onElementChosen: () => hint.show && hint.dismiss(),
      onSecondGlanceGone: () => toast.show({ kind: 'info', text: t('j4.sg.unavailable') }),
      onBirthday,
      onError,
    }),
  );
  useEffect(() => actions.start(), [actions]);

  return { actions, scenery };
}
