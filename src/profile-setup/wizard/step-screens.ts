import type { ComponentType } from 'react';

import type { SetupStep } from '@/core/profile/setup-steps';

import { AboutMeStep } from '../steps/AboutMeStep';
import { Intention } from '../steps/Intention';
import { Interests } from '../steps/interests/Interests';
import { Job } from '../steps/Job';
import { Pets } from '../steps/pets/Pets';
import { Photos } from '../steps/photos/Photos';
import { Places } from '../steps/places/Places';
import { WhoToSee } from '../steps/preferences/WhoToSee';
import { Prompts } from '../steps/prompts/Prompts';
import { Relationship } from '../steps/Relationship';
import { Voice } from '../steps/voice/Voice';
import type { StepProps } from './step-values';

export const STEP_SCREENS: { [Step in SetupStep]: ComponentType<StepProps<Step>> } = {
  photos: Photos,
  prompts: Prompts,
  voice_intro: Voice,
  goal: Intention,
  job: Job,
  relationship: Relationship,
  pets: Pets,
  interests: Interests,
  about: AboutMeStep,
  places: Places,
  preferences: WhoToSee,
};
