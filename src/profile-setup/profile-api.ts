import { confirmed } from '@/core/confirmed';
import { http } from '@/core/http';
import { myProfile } from '@/core/me';
import { memberId } from '@/core/member';
import { path } from '@/core/path';
import { queryClient } from '@/core/query-client';
import { keys } from '@/core/query-keys';
import { handIn, upload, type UploadOptions } from '@/core/upload';
import type { DatingGoal } from '@/core/wire/common';
import type { InterestKey, InterestSubKey } from '@/core/wire/interests';
import type {
  MyProfile,
  OnboardingProgress,
  OnboardingStep,
  Photo,
  Place,
  PlaceSearch,
  PlacesUpdate,
  ProfilePrompt,
} from '@/core/wire/profile';
import { PROMPTS, type JobAnswer, type PromptKey } from '@/core/wire/profile-options';
import type { LocalFile } from '@/platform/storage/form-file';

/** The card that others get is made from the profile. */
function refreshOwnCard(): void {
  const id = memberId();
  if (id) void queryClient.invalidateQueries({ queryKey: keys.discover.person(id) });
}

const keepProfile = (write: () => Promise<MyProfile>) => myProfile.write(write).finally(refreshOwnCard);

const write = (field: string, body: object) =>
  keepProfile(() => http.put<MyProfile>(path`/profile/${field}`, body));

const step = (name: OnboardingStep, value: unknown) =>
  http.post<OnboardingProgress>('/profile/onboarding/step', { step: name, value });

const withPrompt = (prompts: ProfilePrompt[], prompt: PromptKey, text: string): ProfilePrompt[] =>
  PROMPTS.flatMap((key) => {
    const answer = key === prompt ? text : prompts.find((each) => each.key === key)?.answer;
    return answer ? [{ key, answer }] : [];
  });

const placesUpdate = (places: readonly Place[]): PlacesUpdate => ({
  placeIds: places.map(({ id }) => id),
  neshan: places.flatMap(({ id, kind, nameFa, areaFa, neshan }) =>
    id < 0 && neshan ? [{ id, kind, name: nameFa, area: areaFa, ...neshan }] : [],
  ),
});

export const byPosition = (photos: Photo[]): Photo[] => [...photos].sort((a, b) => a.position - b.position);

/** Writes the member's own profile. */
export const profileApi = {
  step,
  skip: (name: OnboardingStep) => step(name, { skipped: true }),

  update: (fields: { interests: InterestKey[]; interestSubs: InterestSubKey[] }) =>
    keepProfile(() => http.patch<MyProfile>('/profile', fields)),
  /** One answer among the others, which the service takes all at once. */
  setPrompt: (prompt: PromptKey, answer: string) =>
    keepProfile(async () => {
      const { prompts } = await myProfile.latest();
      return http.put<MyProfile>('/profile/prompts', { prompts: withPrompt(prompts, prompt, answer) });
    }),
  setJob: (job: JobAnswer) => write('job', job),
  setJobVisible: (visible: boolean) => write('job', { visible }),
  setRelationship: (relationship: string) => write('relationship', { relationship }),
  setPets: (pets: string[]) => write('pets', { pets }),
  setGoal: (goal: DatingGoal) => write('goal', { goal }),
  setPlaces: (places: readonly Place[]) => write('places', placesUpdate(places)),
  searchPlaces: (q: string, signal?: AbortSignal) =>
    http.get<PlaceSearch>('/profile/places/search', { query: { q }, signal }),

  photos: async () => byPosition(await http.get<Photo[]>('/profile/photos')),
  uploadPhoto: (file: LocalFile, options?: UploadOptions) =>
    upload<Photo>('/profile/photos', { file, ...options }),
  /** Takes the ids of all photos. */
  reorderPhotos: (ids: string[]) =>
    confirmed(
      http.tell('PUT', '/profile/photos/order', { ids }),
      profileApi.photos,
      (photos) => String(photos.map(({ id }) => id)) === String(ids),
    ),
  deletePhoto: (id: string) =>
    confirmed(
      http.tell('DELETE', path`/profile/photos/${id}`),
      profileApi.photos,
      (photos) => !photos.some((photo) => photo.id === id),
    ),
  uploadPetPhoto: (file: LocalFile) => handIn('/profile/pet-photo', { file }),
  uploadVoice: (file: LocalFile, durationSec: number) =>
    handIn('/profile/voice', { fields: { durationSec }, file }),
};

/** Has every screen that shows the own profile load it again; resolves when they have. */
export function refreshMe(): Promise<void> {
  refreshOwnCard();
  return queryClient.invalidateQueries({ queryKey: keys.me });
}
