import { useState } from 'react';

import { AboutFeedCard } from '@/about-me/AboutFeedCard';
import { useAboutFeedCard } from '@/about-me/use-about-feed-card';
import type { LentBar } from '@/cards/ActionBar';
import { SaidFeedCard } from '@/cards/play/SaidFeedCard';
import { TotSomeoneCard } from '@/cards/play/TotSomeoneCard';
import { useStage } from '@/ui/Stage';

import type { Extra } from './feed/feed-rows';

/** The index of the person each follows, counted from the first that the screen showed. */
const AFTER = { said: 2, tot: 4, about: 7 };

/** The cards that stand among the people. Each keeps to its person while those above leave. */
export function useExtras(departed: number, held: number): { extras: Extra[]; lentBar: LentBar | null } {
  const [saidDone, setSaidDone] = useState(false);
  const [totDone, setTotDone] = useState(false);
  const [lentBar, setLentBar] = useState<LentBar | null>(null);
  const { fields, dismissed, dismiss } = useAboutFeedCard();
  // At once the next person stands there, and the bar acts on them.
  useStage(`${saidDone} ${totDone} ${dismissed}`);
  const aboutFits = departed + held > AFTER.about + 1;

  const nodes = {
    said: !saidDone && <SaidFeedCard onDone={() => setSaidDone(true)} />,
    tot: !totDone && <TotSomeoneCard onDone={() => setTotDone(true)} onBar={setLentBar} />,
    about: fields && !dismissed && aboutFits && <AboutFeedCard fields={fields} onDismiss={dismiss} />,
  };
  const extras = (['said', 'tot', 'about'] as const).flatMap((key) =>
    nodes[key] ? { key, after: AFTER[key] - departed, node: nodes[key] } : [],
  );
  return { extras, lentBar };
}
