import { TOT_PAIRS } from '@/core/wire/play';
import type { PointsFeature, TodayItem } from '@/core/wire/points';
import { PROMPTS } from '@/core/wire/profile-options';

import type { Service } from '../../kit/service';
import { dice, shuffle } from '../../people/drawing/brush';
import { conversationsWith, isClosed, peerIn, type Conversation } from '../chat/conversations';
import { leftToday } from '../discover/day-limit';
import { perMember, type Member } from '../members';
import { totAnswersOf } from '../play/marks';
import { toldBy } from '../profile';
import { ownVoice } from '../setup/voice';
import { openDay, pointsDay, type Deed } from './books';
import { RULES } from './rules';

const A_DAY = 3;

interface Suggestion {
  feature: PointsFeature;
  threadId?: string;
}

const suggestedTo = perMember('three', () => ({ day: '', three: [] as Suggestion[] }));

const openWith = (service: Service, me: Member): Conversation[] =>
  conversationsWith(service, me).filter((conversation) => !isClosed(conversation));

/** Only what there is something left to do for. */
function possibleFor(service: Service, me: Member): Suggestion[] {
  const conversations = openWith(service, me);
  const waiting = conversations.find(
    ({ messages }) => messages.length && messages.at(-1)?.authorId !== me.id,
  );
  const possible: [Suggestion, boolean][] = [
    [{ feature: 'message_sent', threadId: waiting?.id }, conversations.length > 0],
    [{ feature: 'voice_note' }, !ownVoice(service, me)],
    [{ feature: 'prompt_answered' }, toldBy(me).prompts.length < PROMPTS.length],
    [{ feature: 'interest' }, leftToday(service, me) > 0],
    [{ feature: 'open_full_profile' }, leftToday(service, me) > 0],
    [{ feature: 'game_move' }, TOT_PAIRS.some(({ key }) => !totAnswersOf(me)[key])],
  ];
  return possible.filter(([, left]) => left).map(([suggestion]) => suggestion);
}

const isDone = (deeds: Deed[], { feature }: Suggestion, conversation?: Conversation): boolean =>
  deeds.some(
    (deed) =>
      deed.counts &&
      (conversation ? conversation.messages.some(({ id }) => id === deed.what) : deed.feature === feature),
  );

/** Chosen when first asked for, and the same until the points day ends. */
export function todaysThree(service: Service, me: Member): TodayItem[] {
  const today = pointsDay(service.now());
  const { deeds } = openDay(service, me);
  const chosen = suggestedTo(me);
  if (chosen.day !== today) {
    const possible = shuffle(dice(`${me.id} ${today}`), possibleFor(service, me));
    const fresh = possible.filter((suggestion) => !isDone(deeds, suggestion));
    const three = [...fresh, ...possible.filter((other) => !fresh.includes(other))].slice(0, A_DAY);
    Object.assign(chosen, { day: today, three });
  }
  return chosen.three.map((suggestion): TodayItem => {
    const { feature, threadId } = suggestion;
    const conversation = openWith(service, me).find(({ id }) => id === threadId);
    const name = conversation && peerIn(service, conversation, me.id).firstName;
    return {
      slot: feature,
      feature,
      done: isDone(deeds, suggestion, conversation),
      points: RULES.perAction,
      ...(conversation && name && { thread: { id: conversation.id, name } }),
    };
  });
}
