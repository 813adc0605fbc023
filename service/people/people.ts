import type { Gender } from '@/core/wire/common';

import type { Service } from '../kit/service';
import { addMember, membersOf } from '../areas/members';
import { photosOf } from '../areas/photos';
import { setCity } from '../areas/location/location';
import type { Look } from './portrait';

export interface Person {
  id: string;
  firstName: string;
  gender: Gender;
  birthDate: string;
  cityId: number;
  /** What they write to someone new. */
  opening: string;
  look: Look;
}

/** The people a new member meets first. */
export const PEOPLE: readonly Person[] = [
  {
    id: 'niloufar',
    firstName: 'نیلوفر',
    gender: 'woman',
    birthDate: '1997-04-18',
    cityId: 1,
    opening: 'سلام! عکست منو یاد کوچه‌های شمرون انداخت. اهل پیاده‌روی هستی؟',
    look: {
      skin: '#e8b793',
      hair: '#3a2420',
      cut: 'long',
      clothes: '#2f6f6b',
      ground: ['#f6d8b8', '#e89f7d'],
    },
  },
  {
    id: 'kaveh',
    firstName: 'کاوه',
    gender: 'man',
    birthDate: '1993-11-02',
    cityId: 1,
    opening: 'سلام، خوش اومدی! آخرین کتابی که نتونستی زمین بذاری چی بود؟',
    look: {
      skin: '#d9a27c',
      hair: '#231a1a',
      cut: 'short',
      clothes: '#3d4a6b',
      ground: ['#cfe3e6', '#7fa9b8'],
      beard: true,
    },
  },
  {
    id: 'mina',
    firstName: 'Mina',
    gender: 'woman',
    birthDate: '1995-08-27',
    cityId: 1,
    opening: 'Hi! I’m new to mountain mornings and looking for company. Tochal this week?',
    look: {
      skin: '#f0c6a6',
      hair: '#6b3a24',
      cut: 'bob',
      clothes: '#d9a441',
      ground: ['#dfe6cf', '#9fb58a'],
      glasses: true,
    },
  },
  {
    id: 'arash',
    firstName: 'Arash',
    gender: 'man',
    birthDate: '1991-02-14',
    cityId: 1,
    opening: 'Hey! Tea or coffee? This decides everything.',
    look: {
      skin: '#c98f68',
      hair: '#2b201d',
      cut: 'curly',
      clothes: '#b4533f',
      ground: ['#f3e3c3', '#d8b27a'],
      glasses: true,
    },
  },
  {
    id: 'sara',
    firstName: 'سارا',
    gender: 'woman',
    birthDate: '1999-12-20',
    cityId: 1,
    opening: 'سلام! دنبال یکی‌ام که با هم بریم کافه‌های قدیمی رو کشف کنیم.',
    look: {
      skin: '#e6b08a',
      hair: '#2e1f1c',
      cut: 'scarf',
      scarf: '#8a4f7d',
      clothes: '#4b3b52',
      ground: ['#e8d9ea', '#b99cc4'],
    },
  },
  {
    id: 'pouya',
    firstName: 'پویا',
    gender: 'man',
    birthDate: '1996-06-05',
    cityId: 1,
    opening: 'سلام! سه‌تار می‌زنم و بد غذا می‌پزم. تو چی؟',
    look: {
      skin: '#e2ad86',
      hair: '#4a3024',
      cut: 'side',
      clothes: '#6a8f5d',
      ground: ['#d7dcf0', '#96a3cf'],
    },
  },
];

export const pictureOf = ({ id }: Person): string => `/media/people/${id}.svg`;

/** Lets them be members like any other, where they aren't yet. */
export function settlePeople(service: Service): void {
  for (const person of PEOPLE) {
    if (membersOf(service)[person.id]) continue;
    const { id, firstName, gender, birthDate } = person;
    const member = addMember(service, {
      id,
      firstName,
      gender,
      birthDate,
      verified: true,
      onboarded: true,
    });
    setCity(service, member, person.cityId);
    photosOf(member).push({ id: `p_${id}`, path: pictureOf(person), addedAt: 0, decided: null });
  }
}
