import type { SetupStep } from '@/core/profile/setup-steps';
import type { DatingGoal } from '@/core/wire/common';
import type { InterestKey, InterestSubKey } from '@/core/wire/interests';
import type { MyProfile } from '@/core/wire/profile';
import { jobOf, type JobAnswer } from '@/core/wire/profile-options';

interface Answers {
  goal: DatingGoal;
  job: JobAnswer;
  relationship: { relationship: string };
  pets: { pets: string[] };
  interests: { categories: InterestKey[]; subs: InterestSubKey[] };
}

/** What each step commits; the other ones have saved their answer themselves. */
export type StepValues = Answers & Record<Exclude<SetupStep, keyof Answers>, Record<string, never>>;

/** A step screen stands in the wizard, or alone in the profile editor. */
export interface StepProps<Step extends SetupStep> {
  me: MyProfile;
  commit: (value: StepValues[Step]) => Promise<void>;
  /** Only in the wizard. */
  skip?: () => Promise<void>;
}

const WRITES: { [Step in SetupStep]?: (value: StepValues[Step], me: MyProfile) => Partial<MyProfile> } = {
  goal: (goal, { profile }) => ({ profile: profile && { ...profile, goal } }),
  job: (answer, { job }) => ({ job: { ...jobOf(answer), visible: job?.visible ?? true } }),
  relationship: (answer) => answer,
  pets: (answer) => answer,
  interests: ({ categories, subs }) => ({ interests: categories, interest_subs: subs }),
};

/** The profile as the service holds it once it has taken this answer. */
export const withAnswer = <Step extends SetupStep>(
  me: MyProfile,
  step: Step,
  value: StepValues[Step],
): MyProfile => ({
  ...me,
  ...WRITES[step]?.(value, me),
});
