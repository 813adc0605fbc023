import type { ElementReaction } from '@/core/wire/interest';

import type { StoredMessage } from '../areas/chat/conversations';
import type { Scene } from './drawing/scenery';
import type { Person } from './people';

export type Utterance = { text: string } | { photo: Scene } | { humming: true };

export interface Reply {
  /** To the message that is answered. */
  reaction: ElementReaction | null;
  says: Utterance[];
}

const PROPOSAL =
  /\b(meet|shall we|let['’]s|coffee\?|go out|join me)|بریم|ببینمت|ببینیم|قرار بذاریم|پایه.?ای|میای/i;
const KINDNESS = /\b(thanks?|lovely|beautiful|sweet|nice of you)\b|مرسی|ممنون|قشنگ|لطف/i;
const GOOD_NIGHT = /\b(good ?night|bye)\b|شبت?\s?بخیر|شبت?\s?به.?خیر|خداحافظ|فعلاً?$/i;
const LAUGHTER = /\b(ha(ha)+|lol)\b|خخ+|[😂🤣😄😁]/iu;

/** They meet nobody with whom they have exchanged fewer messages. */
const KNOWN_AFTER = 8;
/** Said only when something calls for them. */
const ANSWERS = ['yes', 'no', 'thanks', 'late', 'night'];

const SCENE_OF: Partial<Record<string, Scene>> = {
  art: 'wall',
  books: 'books',
  sport: 'mountain',
  cooking: 'kitchen',
  music: 'rooftop',
  home: 'kitchen',
  travel: 'street',
  nature: 'garden',
  culture: 'street',
};

/** All that they have to say of themselves, in its order. */
function repertoire({ lines, topic, quotes, profile }: Person): Utterance[] {
  const talk = Object.entries(lines).flatMap(([moment, text]): Utterance[] => {
    if (ANSWERS.includes(moment)) return [];
    return moment === 'interest'
      ? [{ text }, { photo: SCENE_OF[topic.split('_')[0]] ?? 'cafe' }]
      : [{ text }];
  });
  const more = [...quotes, ...profile.prompts.map(({ answer }) => answer), lines.night];
  return [...talk, { humming: true }, ...more.map((text) => ({ text }))];
}

function wasSaid(utterance: Utterance, said: StoredMessage[]): boolean {
  if ('text' in utterance) return said.some(({ body }) => body === utterance.text);
  return said.some(({ kind }) => kind === ('photo' in utterance ? 'image' : 'voice'));
}

function answerTo({ body }: StoredMessage, { lines }: Person, exchanged: number): string | undefined {
  if (GOOD_NIGHT.test(body)) return lines.night;
  if (PROPOSAL.test(body)) return (exchanged >= KNOWN_AFTER && lines.yes) || lines.no;
  return KINDNESS.test(body) ? lines.thanks : undefined;
}

function reactionTo({ kind, body }: StoredMessage, turns: number): ElementReaction | null {
  if (kind !== 'text' || KINDNESS.test(body)) return 'warm';
  if (LAUGHTER.test(body)) return 'laugh';
  if (turns % 3 !== 2) return null;
  return /[?؟]/.test(body) ? 'curious' : 'agree';
}

/** What one of the town makes of the latest message. They never say the same thing twice. */
export function replyOf(person: Person, messages: StoredMessage[], heard: StoredMessage): Reply {
  const said = messages.filter(({ authorId }) => authorId === person.id);
  if (heard.flags.includes('tone')) return { reaction: null, says: [] };

  const isNew = (utterance: Utterance) => !wasSaid(utterance, said);
  const greeted = said.length > 0;
  const left = repertoire(person).filter(
    (utterance) =>
      isNew(utterance) && !(greeted && 'text' in utterance && utterance.text === person.lines.hello),
  );
  const texts = (text: string | false | undefined) => (text ? [{ text }] : []).filter(isNew);

  const answer = texts(answerTo(heard, person, messages.length));
  const excuse = texts(person.manner.replies === 'slow' && said.length >= 3 && person.lines.late);
  const goesOn =
    left[1] && ('photo' in left[1] || (person.manner.writes === 'much' && said.length % 3 === 0));
  const says = answer.length ? answer : [...excuse, ...left.slice(0, goesOn ? 2 : 1)];
  return { reaction: reactionTo(heard, said.length) ?? (says.length ? null : 'noticed'), says };
}
