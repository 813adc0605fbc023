import { useEffect, useState } from 'react';

import { isScreenReaderOn, onScreenReader } from '@/platform/screen-reader';

export function useScreenReader(): boolean {
  const [on, setOn] = useState(false);
  useEffect(() => {
    let told = false;
    const stop = onScreenReader((now) => {
      told = true;
      setOn(now);
    });
    void isScreenReaderOn().then((now) => {
      if (!told) setOn(now);
    });
    return () => {
      told = true;
      stop();
    };
  }, []);
  return on;
}
