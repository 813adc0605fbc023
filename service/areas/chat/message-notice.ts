import type { CallEndReason, HistoryMessage } from '@/core/wire/chat';

import type { Service } from '../../kit/service';
import type { Member } from '../members';
import { notify, type NewNotice } from '../notices';
import { portraitOf } from '../photos';
import { switchesOf } from '../settings';

const PREVIEW_LENGTH = 120;
const UNANSWERED: CallEndReason[] = ['missed', 'cancelled', 'unavailable'];

interface Arrived extends Pick<NewNotice, 'quiet'> {
  threadId: string;
  /** It opens the conversation. */
  first: boolean;
  author: Member;
  message: Pick<HistoryMessage, 'kind' | 'body' | 'call' | 'game'>;
}

/** A birthday card is a game that invites to nothing. */
const invites = ({ game }: Arrived['message']) => game?.status === 'invited';

function wordsOf({
  first,
  author: { firstName: name },
  message,
}: Arrived): Pick<NewNotice, 'kind' | 'title'> {
  if (message.call) {
    return { kind: 'call_missed', title: { fa: `تماس بی‌پاسخ از ${name}`, en: `Missed call from ${name}` } };
  }
  const title = invites(message)
    ? { fa: `${name} به یه بازی دعوتت کرد`, en: `${name} invited you to a game` }
    : first
      ? { fa: `${name} گفت‌وگو رو شروع کرد`, en: `${name} opened the conversation` }
      : { fa: `${name} برات پیام گذاشت`, en: `${name} sent you a message` };
  return { kind: 'message', title };
}

/** A conversation has one row for its latest message, and one for its latest missed call. */
export function tellOfMessage(service: Service, arrived: Arrived, reader: Member): void {
  const { threadId, first, author, message, quiet } = arrived;
  if (message.call && !UNANSWERED.includes(message.call.endReason)) return;
  const game = invites(message);
  const previewed = message.kind === 'text' && switchesOf(reader).messagePreview;
  const preview = previewed ? [...message.body].slice(0, PREVIEW_LENGTH).join('') : '';
  notify(service, reader, {
    ...wordsOf(arrived),
    body: { fa: preview, en: preview },
    payload: { name: author.firstName, userId: author.id, threadId, first: first && !game },
    destination: {
      screenId: game ? 'APP-CHAT-GAME-INVITE' : 'APP-CHAT-MESSAGE-STATES',
      params: { conversationId: threadId },
    },
    photo: message.call ? null : portraitOf(service, author),
    dot: { tab: 'home', rowKey: `thread:${threadId}` },
    replaces: true,
    quiet,
  });
}
