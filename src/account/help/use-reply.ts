import { useState } from 'react';

import { newClientId } from '@/core/client-id';
import { serviceNow } from '@/core/service-clock';
import { SUPPORT_BODY_MAX, type SupportMessage, type SupportThread } from '@/core/wire/support';
import { useUnfinished } from '@/shell/use-unfinished';
import { useApiErrorToast } from '@/ui/overlay/error-copy';
import { useSingleFlight } from '@/ui/use-single-flight';

import { sendingOnce } from './send-once';
import { editThread, supportApi } from './support-api';
import { isSendable } from './ticket-start';
import { putBack, takeOut } from './unsent-text';

/** The text field of a ticket and the reply that is on its way. */
export function useReply(id: string, messages: readonly SupportMessage[]) {
  const showError = useApiErrorToast();
  const [sendOnce] = useState(sendingOnce<SupportThread | null>);
  const [text, setText] = useUnfinished(`ticket.${id}`, '');
  const [pending, setPending] = useState<string | null>(null);
  const { run } = useSingleFlight();

  async function deliver(body: string): Promise<void> {
    const found = await sendOnce(body, {
      send: (key) => supportApi.reply(id, body, key).then(() => null),
      async find() {
        const thread = await supportApi.thread(id);
        const since = thread.messages.slice(messages.length);
        return since.some((each) => each.author === 'user' && each.body === body) ? thread : undefined;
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
  }

  const send = (body: string) => {
    if (!isSendable(body)) return;
    run(() => {
      setPending(body);
      setText((typed) => takeOut(typed, body));
      return deliver(body)
        .catch((error: unknown) => {
          setText((typed) => putBack(typed, body));
          showError(error, () => send(body));
        })
        .finally(() => setPending(null));
    });
  };

  // What is typed meanwhile leaves room for the reply to come back.
  const room = SUPPORT_BODY_MAX - (pending === null ? 0 : pending.length + 1);
  return { text, setText, pending, room: Math.max(0, room), send: () => send(text.trim()) };
}
