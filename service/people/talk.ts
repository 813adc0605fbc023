import { photoContent } from '../areas/chat/attachments';
import {
  addMessage,
  isClosed,
  onMessage,
  peerIn,
  type Content,
  type Conversation,
} from '../areas/chat/conversations';
import { markSeen, setReaction } from '../areas/chat/gestures';
import { membersOf, type Member } from '../areas/members';
import type { Area } from '../kit/service';
import { SECOND } from '../kit/time';
import { develop } from './darkroom';
import { dice } from './drawing/brush';
import { hummingOf } from './humming';
import { personOf, type Person } from './people';
import { replyOf, type Utterance } from './replies';

const READS_AFTER = { quick: 1.5 * SECOND, slow: 7 * SECOND };
const THINKS_FOR = 0.7 * SECOND;
/** Shorter than the app shows one sign of typing. */
const LONGEST_TYPING = 3.5 * SECOND;

const typingTime = ({ body }: Content) => Math.min(LONGEST_TYPING, SECOND + body.length * 30);

/** The town's people read what is written to them, and answer in their own words. */
export const talk: Area = (_routes, service) => {
  /** Conversations in which one of them is about to answer. */
  const busy = new Set<Conversation>();
  const pause = (ms: number) => new Promise<void>((resume) => service.later(ms, resume));
  const lasts = (conversation: Conversation) =>
    !isClosed(conversation) && conversation.members.every((id) => membersOf(service)[id]);

  async function contentOf(utterance: Utterance, person: Person): Promise<Content> {
    if ('text' in utterance) return { body: utterance.text };
    if ('photo' in utterance) {
      return (await photoContent(service, await develop({ scene: utterance.photo, seed: person.id })))();
    }
    const { path, seconds } = hummingOf(person);
    const r = dice(`${person.id} peaks`);
    const waveform = Array.from({ length: 48 }, () => Math.round(25 + 70 * r()));
    return { kind: 'voice', body: '', voice: { url: path, durationSec: seconds, waveform } };
  }

  const toAnswer = ({ messages }: Conversation, { id }: Member) =>
    messages.findLast(({ authorId, kind }) => authorId !== id && kind !== 'call' && kind !== 'game');

  async function answer(conversation: Conversation, member: Member, person: Person): Promise<void> {
    await pause(READS_AFTER[person.manner.replies]);
    const heard = toAnswer(conversation, member);
    if (!heard || !lasts(conversation)) return;
    markSeen(service, conversation, member);

    const { reaction, says } = replyOf(person, conversation.messages, heard);
    if (reaction) setReaction(service, conversation, heard, member, reaction);
    for (const utterance of says) {
      const [content] = await Promise.all([contentOf(utterance, person), pause(THINKS_FOR)]);
      if (!lasts(conversation)) return;
      service.sockets.to(heard.authorId).emit('typing', { threadId: conversation.id });
      await pause(typingTime(content));
      if (!lasts(conversation)) return;
      markSeen(service, conversation, member);
      addMessage(service, conversation, member, content);
    }
    if (toAnswer(conversation, member) !== heard) await answer(conversation, member, person);
  }

  onMessage(service, (conversation, message) => {
    const member = peerIn(service, conversation, message.authorId);
    const person = personOf(member);
    if (!person || personOf({ id: message.authorId }) || busy.has(conversation)) return;
    if (toAnswer(conversation, member) !== message) return;
    busy.add(conversation);
    answer(conversation, member, person)
      .catch((error: unknown) => service.print(`${person.firstName} could not answer: ${String(error)}`))
      .finally(() => busy.delete(conversation));
  });
};
