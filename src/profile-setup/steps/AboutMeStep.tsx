import { Hub } from '@/about-me/Hub';

import { useStepNav } from '../wizard/step-nav';
import type { StepProps } from '../wizard/step-values';
import { useCommit } from '../wizard/use-commit';

/** The facts are saved one by one on screens of their own; the hub only ends the step. */
export function AboutMeStep({ me, commit, skip }: StepProps<'about'>) {
  const { back } = useStepNav();
  const { busy, run } = useCommit();
  return (
    <Hub
      me={me}
      inSetup
      busy={busy}
      onBack={back}
      onContinue={() => run(() => commit({}))}
      onLater={skip && (() => run(skip))}
    />
  );
}
