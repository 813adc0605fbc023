import type { OnboardingProgress, OnboardingStep } from '../wire/profile';

/** What the wizard shows, in its order. */
export const SETUP_STEPS = [
  'photos',
  'prompts',
  'voice_intro',
  'goal',
  'job',
  'relationship',
  'pets',
  'interests',
  'about',
  'places',
  'preferences',
] as const satisfies OnboardingStep[];
export type SetupStep = (typeof SETUP_STEPS)[number];

/** -1 for what names no step. */
export const positionOf = (name: unknown): number => SETUP_STEPS.findIndex((step) => step === name);

/** The step asked for, else the first that is neither answered nor put off, else the first. */
export function startPosition(asked: unknown, { completed, skipped }: OnboardingProgress): number {
  const behind = new Set<OnboardingStep>([...completed, ...skipped]);
  const named = positionOf(asked);
  return named >= 0
    ? named
    : Math.max(
        0,
        SETUP_STEPS.findIndex((step) => !behind.has(step)),
      );
}

export const skippedPositions = ({ skipped }: OnboardingProgress): number[] =>
  skipped.map(positionOf).filter((position) => position >= 0);
