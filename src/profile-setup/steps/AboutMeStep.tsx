import { Hub } from '@/about-me/Hub';
import { useApiErrorToast } from '@/ui/overlay/error-copy';
import { useSingleFlight } from '@/ui/use-single-flight';

import { useStepNav } from '../wizard/step-nav';
import type { StepProps } from '../wizard/step-values';

/** The facts are saved one by one on screens of their own; the hub only ends the step. */
export function AboutMeStep({ me, commit, skip }: StepProps<'about'>) {
  const { back } = useStepNav();
  const showError = useApiErrorToast();
  const { busy, run } = useSingleFlight();
  const end = (record: () => Promise<void>) => () => run(() => record().catch(showError));
  return (
    <Hub
      me={me}
      inSetup
      busy={busy}
      onBack={back}
      onContinue={end(() => commit({}))}
      onLater={skip && end(skip)}
    />
  );
}
