import type { ComponentType } from 'react';

import { confirmed, holds } from '@/core/confirmed';
import { useFeed } from '@/core/deck/feed-store';
import { myProfile } from '@/core/me';
import type { Section } from '@/core/profile/completeness';
import { queryClient } from '@/core/query-client';
import { keys } from '@/core/query-keys';
import type { MyProfile } from '@/core/wire/profile';
import type { TextKey } from '@/i18n/translate';
import { profileApi, refreshMe } from '@/profile-setup/profile-api';
import type { StepNav } from '@/profile-setup/wizard/step-nav';
import { STEP_SCREENS } from '@/profile-setup/wizard/step-screens';
import { withAnswer, type StepValues } from '@/profile-setup/wizard/step-values';

import { CityStep } from './CityStep';

/** The photos and the facts have screens of their own. */
export type EditSection = Exclude<Section, 'photos' | 'about'>;

export type SectionValues = StepValues & { voice: StepValues['voice_intro']; city: void };

export interface SectionEdit<Value> {
  title: TextKey;
  Step: ComponentType<{ me: MyProfile; commit: (value: Value) => Promise<void> }>;
  save: (value: Value) => Promise<unknown>;
}

/** The cards in the deck say what their people have in common with the member. */
const renewDeck = () => void useFeed.getState().resign();

/** The section is saved: nobody waits for the profile to be read again. */
async function readAgain(): Promise<void> {
  void refreshMe();
}

async function placesChanged(): Promise<void> {
  void queryClient.invalidateQueries({ queryKey: keys.discover.nearbyAll });
}

/** Where only the answer was lost, the profile has what was saved. */
const saving =
  <Step extends 'interests' | 'goal' | 'job' | 'relationship' | 'pets'>(
    step: Step,
    save: (value: StepValues[Step]) => Promise<MyProfile>,
  ) =>
  (value: StepValues[Step]) =>
    confirmed(save(value), myProfile.readAgain, (me) => holds(me, withAnswer(me, step, value)));

const saveInterests = saving('interests', ({ categories, subs }) =>
  profileApi.update({ interests: categories, interestSubs: subs }),
);
const saveGoal = saving('goal', profileApi.setGoal);

/** Where nothing is sent any more, the step has written its section itself. */
export const EDIT_SECTIONS: { [Key in EditSection]: SectionEdit<SectionValues[Key]> } = {
  prompts: { title: 'j3.hub.prompts', Step: STEP_SCREENS.prompts, save: async () => {} },
  voice: { title: 'j3.hub.voice', Step: STEP_SCREENS.voice_intro, save: readAgain },
  interests: {
    title: 'j3.hub.interests',
    Step: STEP_SCREENS.interests,
    save: (interests) => saveInterests(interests).then(renewDeck),
  },
  goal: {
    title: 'j3.hub.goal',
    Step: STEP_SCREENS.goal,
    save: (goal) => saveGoal(goal).then(renewDeck),
  },
  job: { title: 'j3.jobEdit.title', Step: STEP_SCREENS.job, save: saving('job', profileApi.setJob) },
  relationship: {
    title: 'j3.edit.relationship',
    Step: STEP_SCREENS.relationship,
    save: saving('relationship', ({ relationship }) => profileApi.setRelationship(relationship)),
  },
  pets: {
    title: 'j3.edit.pets',
    Step: STEP_SCREENS.pets,
    save: saving('pets', ({ pets }) => profileApi.setPets(pets)),
  },
  places: { title: 'j3.edit.places', Step: STEP_SCREENS.places, save: placesChanged },
  city: { title: 'j3.hub.city', Step: CityStep, save: readAgain },
};

export const isEditSection = (value: unknown): value is EditSection =>
  typeof value === 'string' && Object.hasOwn(EDIT_SECTIONS, value);

/** Tells a step of the wizard that it stands alone. */
export const editNav = (editTitle: string): StepNav => ({
  mode: 'edit',
  index: 0,
  total: 0,
  skipped: [],
  editTitle,
});
