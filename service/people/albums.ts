import type { Gender } from '@/core/wire/common';

import { ageOn } from '../kit/time';
import type { Sitter } from './drawing/person';
import { album, type Picture } from './drawing/pictures';
import { PEOPLE, personOf, TAKEN_ON, type Person } from './people';

const PET = 'pet';

/** Two faces from outside the town, for accounts made through /control. */
const GUESTS: Sitter[] = [
  { id: 'guest-woman', gender: 'woman', age: 29 },
  { id: 'guest-man', gender: 'man', age: 31 },
];

function sitterOf({ id, gender, birthDate, look, profile }: Person): Sitter {
  const pet = (['cat', 'dog'] as const).find((kind) => profile.pets.includes(kind));
  return { id, gender, age: ageOn(TAKEN_ON, birthDate), pet, look };
}

const pathOf = (id: string, name: number | typeof PET) => `/media/people/${id}/${name}.webp`;

/** The paths of a person's three to six photos; the first shows the face near. */
export const picturesOf = (person: Person): string[] =>
  album(sitterOf(person)).map((_, index) => pathOf(person.id, index));

/** The town's photos in the order they are wanted: everybody's first, then everybody's second … */
export const townPictures = (): Picture[] =>
  PEOPLE.flatMap((person) => [...album(sitterOf(person)).entries()])
    .sort(([a], [b]) => a - b)
    .map(([, picture]) => picture);

export const petPictureOf = (person: Person): string | null =>
  sitterOf(person).pet ? pathOf(person.id, PET) : null;

export const guestPicture = (gender: Gender, index: number): string =>
  pathOf(GUESTS[gender === 'man' ? 1 : 0].id, index);

/** What one of those paths shows. */
export function pictureAt(id: string, name: string): Picture | undefined {
  const index = /^\d$/.test(name) ? Number(name) : null;
  const guest = GUESTS.find((sitter) => sitter.id === id);
  if (guest && index !== null) return { sitter: guest, photo: index };
  const person = personOf({ id });
  if (!person) return undefined;
  const sitter = sitterOf(person);
  if (name === PET && sitter.pet) return { pet: sitter.pet, seed: id };
  return index === null ? undefined : album(sitter)[index];
}
