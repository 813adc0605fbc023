import { useEffect, useEffectEvent, useState } from 'react';

import { ask, dismissAsk } from '@/shell/permissions/ask';

/** Whether the camera may run. Asks while it is `wanted`; a question taken back is no refusal. */
export function useCameraAsk(wanted: boolean, onRefused: () => void): boolean {
  const [granted, setGranted] = useState(false);
  const refused = useEffectEvent(onRefused);

  useEffect(() => {
    if (!wanted || granted) return;
    let withdrawn = false;
    void ask('camera', { explicit: true }).then((outcome) => {
      if (outcome === 'granted') setGranted(true);
      else if (!withdrawn) refused();
    });
    return () => {
      withdrawn = true;
      dismissAsk('camera');
    };
  }, [wanted, granted]);

  return granted;
}
