import { createContext, use } from 'react';

import { SETUP_STEPS } from '@/core/profile/setup-steps';

/** Where a step screen stands, told by whoever shows it. */
export interface StepNav {
  mode: 'setup' | 'edit';
  index: number;
  total: number;
  /** Positions. */
  skipped: readonly number[];
  back?: () => void;
  skip?: () => void;
  /** That skip is on its way. */
  skipping?: boolean;
  editTitle?: string;
  coralMark?: boolean;
}

export const StepNavProvider = createContext<StepNav>({
  mode: 'setup',
  index: 0,
  total: SETUP_STEPS.length,
  skipped: [],
});

export const useStepNav = () => use(StepNavProvider);

export const useEditing = (): boolean => useStepNav().mode === 'edit';
