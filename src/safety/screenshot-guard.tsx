import { useIsFocused } from 'expo-router';
import { useEffect, useState, type ReactNode } from 'react';

import { Portal } from '@/ui/overlay/portal';

import { holdCapture } from './capture-hold';
import { ShotNotice } from './ShotNotice';

const NOTICE_MS = 4_000;

/** For a sheet that shows protected people: it opens only once `ready`, with `notice` as its overlay. */
export function useSheetShotGuard(
  active: boolean,
  name?: string | null,
): { notice: ReactNode; ready: boolean } {
  const on = useIsFocused() && active;
  const [applied, setApplied] = useState(false);
  const [noticed, setNoticed] = useState(false);

  useEffect(() => {
    if (!on) return;
    let timer: ReturnType<typeof setTimeout> | undefined;
    const release = holdCapture({
      onApplied: () => setApplied(true),
      onScreenshot() {
        setNoticed(true);
        clearTimeout(timer);
        timer = setTimeout(() => setNoticed(false), NOTICE_MS);
      },
    });
    return () => {
      release();
      clearTimeout(timer);
      setApplied(false);
      setNoticed(false);
    };
  }, [on]);

  return { notice: noticed ? <ShotNotice name={name} /> : null, ready: !on || applied };
}

/** Blocks screenshots while the screen is in front and `active`. Draw the result anywhere in it. */
export function useScreenshotGuard(active: boolean, name?: string | null): ReactNode {
  const { notice } = useSheetShotGuard(active, name);
  return notice && <Portal>{notice}</Portal>;
}
