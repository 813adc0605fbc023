import {
  ONBOARDING_STEPS,
  type MyProfile,
  type OnboardingProgress,
  type OnboardingStep,
  type OptionalOnboardingStep,
} from '@/core/wire/profile';

import { anything, fieldsOf, flag, oneOf, optional } from '../../kit/fields';
import { refuse } from '../../kit/refusal';
import type { Area, Service } from '../../kit/service';
import { signedIn, type Member } from '../members';
import { ownPhotos } from '../photos';
import { profileOf, progressOf, setupOf, toldBy, type Told } from '../profile';
import { goal, interests, job, pets, prompts, relationship, type Answer } from './answers';
import { ownVoice } from './voice';

/** Registration and location settle these. */
const ELSEWHERE: readonly OnboardingStep[] = ['name', 'gender', 'birthdate', 'location'];

const isOptional = (step: OnboardingStep): step is OptionalOnboardingStep =>
  step !== 'job' && !ELSEWHERE.includes(step);

/** What a step's value changes; a step that saves by itself must have done so. */
function answerTo(service: Service, member: Member, step: OnboardingStep, body: unknown): Partial<Told> {
  const told = toldBy(member);
  switch (step) {
    case 'goal':
      return goal({ body: { goal: body } }, told);
    case 'job':
      // Hiding it is no answer.
      return job({ body: { ...Object(body), visible: undefined } }, told);
    case 'relationship':
      return relationship({ body }, told);
    case 'pets':
      return pets({ body }, told);
    case 'interests': {
      const { categories, subs } = fieldsOf({ body }, { categories: anything, subs: anything });
      return interests({ body: { interests: categories, interestSubs: subs } }, told);
    }
    case 'photos':
      return ownPhotos(service, member).some(({ status }) => status !== 'rejected')
        ? {}
        : refuse(422, 'step_required');
    case 'prompts':
      return told.prompts.length ? {} : refuse(422, 'prompt_required');
    case 'voice_intro': {
      const voice = ownVoice(service, member);
      return voice && voice.status !== 'rejected' ? {} : refuse(422, 'voice_intro_required');
    }
    default:
      return ELSEWHERE.includes(step) ? refuse(400, 'invalid_request', { field: 'step' }) : {};
  }
}

/** The steps of the profile setup, and the writers that change the same answers later. */
export const setup: Area = ({ api }, service) => {
  api.post('/profile/onboarding/step', (request): OnboardingProgress => {
    const me = signedIn(request);
    const { step, value } = fieldsOf(request, {
      step: oneOf(ONBOARDING_STEPS),
      value: anything,
    });
    const { skipped } = fieldsOf({ body: value }, { skipped: optional(flag) });
    const completed = setupOf(me).completed.filter((other) => other !== step);
    const putOff = setupOf(me).skipped.filter((other) => other !== step);
    if (skipped) {
      putOff.push(isOptional(step) ? step : refuse(422, 'step_required'));
    } else {
      Object.assign(toldBy(me), answerTo(service, me, step, value));
      completed.push(step);
    }
    Object.assign(setupOf(me), { completed, skipped: putOff });
    return progressOf(service, me);
  });

  const writer = (method: 'PUT' | 'PATCH', url: string, answer: Answer) =>
    api.route({
      method,
      url,
      handler(request): MyProfile {
        const me = signedIn(request);
        Object.assign(toldBy(me), answer(request, toldBy(me)));
        return profileOf(service, me);
      },
    });

  writer('PATCH', '/profile', interests);
  for (const [field, answer] of Object.entries({ goal, job, relationship, pets, prompts }))
    writer('PUT', `/profile/${field}`, answer);
};
