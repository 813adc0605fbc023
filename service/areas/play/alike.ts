import { TOT_PAIRS, type GameFace } from '@/core/wire/play';

import type { Service } from '../../kit/service';
import { MINUTE } from '../../kit/time';
import { personOf } from '../../people/people';
import { membersOf, perMember, type Member } from '../members';
import { notify } from '../notices';
import { faceOf, playmatesOf } from './faces';
import { notAskedAbout } from './glance';
import { totAnswersOf, totShared } from './marks';
import { shuffled } from './rounds';

/** Whether the member was told that nobody had answered like them, and would hear of the first who does. */
const waitOf = perMember('totAlike', () => ({ waits: false }));

const hasAnsweredAll = (member: Member): boolean => totShared(member, member).length === TOT_PAIRS.length;

export const othersToMeet = (service: Service, me: Member): Member[] =>
  notAskedAbout(service, me, playmatesOf(service, me));

const answeredAlike = (service: Service, me: Member): Member[] =>
  hasAnsweredAll(me)
    ? othersToMeet(service, me).filter((person) => totShared(me, person).length === TOT_PAIRS.length)
    : [];

export function alikeFaces(service: Service, me: Member): GameFace[] {
  const people = answeredAlike(service, me);
  waitOf(me).waits = hasAnsweredAll(me) && !people.length;
  return people.map((person) => faceOf(service, me, person));
}

/** The member has answered: whoever waited for somebody like them hears of it. */
function tellThoseAlike(service: Service, member: Member): void {
  for (const other of Object.values(membersOf(service))) {
    if (!waitOf(other).waits || !answeredAlike(service, other).includes(member)) continue;
    waitOf(other).waits = false;
    notify(service, other, {
      kind: 'game_tot_matches',
      title: { fa: 'یکی مثل تو انتخاب کرده.', en: 'Someone chose as you did.' },
      payload: {},
      destination: { screenId: 'APP-GAMES-THIS-OR-THAT', params: {} },
      dot: { tab: 'profile', rowKey: 'games' },
      replaces: true,
    });
  }
}

const TOWN_ANSWERS_AFTER = 2 * MINUTE;

export function afterAnswers(service: Service, me: Member): void {
  tellThoseAlike(service, me);
  if (!waitOf(me).waits) return;
  // Of so few people, somebody has to play once more for there to be one.
  service.later(TOWN_ANSWERS_AFTER, () => {
    if (!membersOf(service)[me.id] || !waitOf(me).waits) return;
    const [person] = shuffled(othersToMeet(service, me).filter((other) => personOf(other)));
    if (!person) return;
    Object.assign(totAnswersOf(person), totAnswersOf(me));
    tellThoseAlike(service, person);
  });
}
