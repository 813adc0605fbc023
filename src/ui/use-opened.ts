import { useEffect, useRef } from 'react';
import type { ScrollView, View } from 'react-native';

import { useRm } from './motion';
import { useScrollHost } from './Screen';

const MARGIN = 8;

/** What the types of a scroll view leave out. */
type Scroller = ScrollView & { getInnerViewRef: () => View | null };

/**
 * For what a tap has opened, and not what the screen came with: the screen scrolls until its end is in sight, or as
 * much as fits from its start.
 */
export function useOpened(byTap = true) {
  const host = useScrollHost();
  const rm = useRm();
  const opened = useRef<View>(null);

  useEffect(() => {
    if (!byTap) return;
    const scroller = host?.current as Scroller | null | undefined;
    const content = scroller?.getInnerViewRef();
    if (!content) return;
    scroller?.getNativeScrollRef()?.measureInWindow((_x, portTop, _width, room) =>
      content.measureInWindow((_x, contentTop) =>
        opened.current?.measureLayout(content, (_x, top, _width, height) => {
          const scrolled = portTop - contentTop;
          const start = top - MARGIN;
          const end = Math.min(start, top + height + MARGIN - room);
          const y = Math.max(0, Math.min(start, Math.max(end, scrolled)));
          if (Math.abs(y - scrolled) > 1) scroller.scrollTo({ y, animated: !rm });
        }),
      ),
    );
  }, [host, rm, byTap]);

  return opened;
}
