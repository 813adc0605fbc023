import { create } from 'zustand';

import { newClientId } from '@/core/client-id';
import { onMemberLeft } from '@/core/member';
import { serviceNow } from '@/core/service-clock';
import { SUPPORT_BODY_MAX, type SupportMessage, type SupportThread } from '@/core/wire/support';
import { useKept } from '@/shell/use-unfinished';
import { useApiErrorToast } from '@/ui/overlay/error-copy';
import { useToast } from '@/ui/overlay/use-toast';
import { useSingleFlight } from '@/ui/use-single-flight';

import { useSendOnce, type Unanswered } from './send-once';
import { editThread, supportApi } from './support-api';
import { isSendable } from './ticket-start';
import { putBack, takeOut } from './unsent-text';

interface Draft {
  /** All that isn't known to have arrived, also what is on its way. */
  text: string;
  unanswered: Unanswered | null;
}

const EMPTY: Draft = { text: '', unanswered: null };

/** By ticket, the reply that is on its way; it goes on when its member leaves the ticket. */
const useOnItsWay = create<Partial<Record<string, string>>>(() => ({}));
onMemberLeft(() => useOnItsWay.setState({}, true));

const has = (messages: readonly SupportMessage[], reply: unknown, since: number): boolean =>
  messages.some(
    ({ author, body, createdAt }) => author === 'user' && body === reply && Date.parse(createdAt) >= since,
  );

/** The text field of a ticket and the reply that is on its way. */
export function useReply(id: string, messages: readonly SupportMessage[]) {
  const toast = useToast();
  const showError = useApiErrorToast();
  const [{ text, unanswered }, setDraft] = useKept(`ticket.${id}`, EMPTY);
  const sendOnce = useSendOnce(unanswered, (next) => setDraft((draft) => ({ ...draft, unanswered: next })));
  const { run } = useSingleFlight();

  // The ticket itself tells what has arrived, also where the app ended before the answer.
  const arrived = unanswered && has(messages, unanswered.request, unanswered.since) ? unanswered : null;
  const onItsWay = useOnItsWay((replies) => replies[id]);
  const pending = arrived ? null : (onItsWay ?? null);
  const gone = arrived ? (arrived.request as string) : pending;

  const setText = (typed: string) => {
    setDraft((draft) => ({
      text: pending === null ? typed : putBack(typed, pending),
      unanswered: arrived ? null : draft.unanswered,
    }));
    // The retry of a failure would send the reply as it was, which is right while more is only added below it.
    const stands = unanswered !== null && takeOut(typed, unanswered.request as string) !== typed;
    if (!stands) toast.endComplaint();
  };

  async function deliver(body: string): Promise<void> {
    const found = await sendOnce<string, SupportThread | null>({
      content: body,
      prepare: async () => body,
      send: (_, key) => supportApi.reply(id, body, key).then(() => null),
      async find(_, since) {
        const thread = await supportApi.thread(id);
        return has(thread.messages, body, since) ? thread : undefined;
      },
    });
    const sent: SupportMessage = {
      id: newClientId(),
      author: 'user',
      authorName: null,
      body,
      createdAt: new Date(serviceNow()).toISOString(),
    };
    editThread(id, (thread) => found ?? { state: 'open', messages: [...thread.messages, sent] });
    setDraft((draft) => ({ text: takeOut(draft.text, body), unanswered: null }));
  }

  const send = (body: string) => {
    if (!isSendable(body) || useOnItsWay.getState()[id] !== undefined) return;
    run(() => {
      useOnItsWay.setState({ [id]: body });
      setDraft((draft) => ({ ...draft, text: putBack(takeOut(draft.text, body), body) }));
      return deliver(body)
        .catch((error: unknown) => showError(error, () => send(body)))
        .finally(() => useOnItsWay.setState({ [id]: undefined }));
    });
  };

  // What is typed meanwhile leaves room for the reply to come back.
  const room = SUPPORT_BODY_MAX - (pending === null ? 0 : pending.length + 1);
  const typed = gone === null ? text : takeOut(text, gone);
  return { text: typed, setText, pending, room: Math.max(0, room), send: () => send(typed.trim()) };
}
