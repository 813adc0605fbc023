import { useEffect, useRef, type ComponentType } from 'react';

import type { SetupStep } from '@/core/profile/setup-steps';
import type { MyProfile } from '@/core/wire/profile';

import { recordStep } from './record-step';
import { StepNavProvider, useStepNav } from './step-nav';
import { STEP_SCREENS } from './step-screens';
import type { StepProps, StepValues } from './step-values';
import { useCommit } from './use-commit';

interface StepVisitProps<Step> {
  step: Step;
  me: MyProfile;
  /** Not for an answer that comes after the step was left: that one is only kept. */
  onDone: () => void;
}

/** One step of the wizard, from its opening until it is left. */
export function StepVisit<Step extends SetupStep>({ step, me, onDone }: StepVisitProps<Step>) {
  const nav = useStepNav();
  const skipLink = useCommit();
  const flight = useRef<Promise<void>>(null);
  const done = useRef<typeof onDone>(null);
  useEffect(() => {
    done.current = onDone;
    return () => {
      done.current = null;
    };
  });

  function record(value?: StepValues[Step]): Promise<void> {
    if (flight.current) return flight.current;
    // Once recorded, the visit is over: a second tap may come before the next step is drawn.
    flight.current = recordStep(step, value).then(
      () => done.current?.(),
      (error: unknown) => {
        flight.current = null;
        throw error;
      },
    );
    return flight.current;
  }
  const skip = () => record();

  const Screen: ComponentType<StepProps<Step>> = STEP_SCREENS[step];
  return (
    <StepNavProvider value={{ ...nav, skip: () => skipLink.run(skip), skipping: skipLink.busy }}>
      <Screen me={me} commit={record} skip={skip} />
    </StepNavProvider>
  );
}
