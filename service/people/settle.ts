import { parentsOf } from '@/core/wire/interests';
import { ONBOARDING_STEPS } from '@/core/wire/profile';

import { CITIES } from '../areas/location/cities';
import { cityById, setCity } from '../areas/location/location';
import { keepFix, type Position } from '../areas/location/whereabouts';
import { addMember, membersOf, type Member } from '../areas/members';
import { photosOf } from '../areas/photos';
import { setupOf, toldBy } from '../areas/profile';
import { setLocale } from '../areas/settings';
import { KNOWN_PLACES } from '../areas/setup/known-places';
import { petOf } from '../areas/setup/pet-photo';
import { voiceOf } from '../areas/setup/voice';
import { longApproved } from '../kit/review';
import type { Service } from '../kit/service';
import { tehranDate } from '../kit/time';
import { petPictureOf, picturesOf } from './albums';
import { hummingOf } from './humming';
import { PEOPLE, stillAsOld, type Person } from './people';

/** Lets the town's people be members like any other; those kept from an earlier start are brought up to date. */
export function settlePeople(service: Service): void {
  for (const person of PEOPLE) {
    const { id, firstName, gender, verified } = person;
    const birthDate = stillAsOld(person.birthDate, tehranDate(service.now()));
    const member = membersOf(service)[id] ?? addMember(service, { id });
    Object.assign(member, { firstName, gender, birthDate, verified, onboarded: true });
    setCity(service, member, person.cityId);
    keepFix(member, homeOf(person));
    setLocale(member, person.language);
    const photos = picturesOf(person).map((path, n) => ({ id: `p_${id}_${n}`, ...longApproved(path) }));
    photosOf(member).splice(0, Infinity, ...photos);
    answerAs(member, person);
  }
}

/** Along a spiral from the middle of their city, so that every distance band has its people. */
function homeOf(person: Person): Position {
  const { lat, lng } = cityById(person.cityId) ?? CITIES[0];
  const neighbours = PEOPLE.filter(({ cityId }) => cityId === person.cityId);
  const turn = neighbours.indexOf(person);
  const degrees = 0.008 + (0.12 * turn) / neighbours.length;
  return { lat: lat + degrees * Math.sin(turn), lng: lng + degrees * Math.cos(turn) };
}

/** Gives a member the answers of a talkative person from the town. */
export function fillProfile(member: Member): void {
  const model = PEOPLE.find(({ gender }) => gender === member.gender) ?? PEOPLE[0];
  answerAs(member, model);
}

function answerAs(member: Member, person: Person): void {
  const { placeIds, ...told } = structuredClone(person.profile);
  Object.assign(toldBy(member), told, {
    interests: parentsOf(told.interest_subs),
    places: placeIds.flatMap((id) => KNOWN_PLACES.filter((place) => place.id === id)),
  });
  const petPicture = petPictureOf(person);
  if (petPicture) petOf(member).photo = longApproved(petPicture);
  if (person.manner.writes === 'much') {
    const { path, seconds } = hummingOf(person);
    voiceOf(member).intro = { ...longApproved(path), seconds };
  }
  setupOf(member).completed = [...ONBOARDING_STEPS];
}
