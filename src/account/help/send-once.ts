import { newClientId } from '@/core/client-id';
import { answerOf } from '@/core/confirmed';
import { mayHaveActed } from '@/core/errors';

interface Delivery<Answer> {
  send: (key: string) => Promise<Answer>;
  /** Looks for what the service has of it already; undefined when there is nothing. */
  find: () => Promise<Answer | undefined>;
}

/**
 * An answer can be lost after the service has acted. The same content, sent again, keeps its key and is looked for
 * before it goes once more; changed content is a message of its own.
 */
export function sendingOnce<Answer>() {
  let last: { content: string; key: string; find: Delivery<Answer>['find']; lost: boolean } | null = null;

  return async (content: unknown, { send, find }: Delivery<Answer>): Promise<Answer> => {
    const text = JSON.stringify(content);
    if (last?.content !== text) last = { content: text, key: newClientId(), find, lost: false };
    const sending = last;
    try {
      const found = sending.lost ? await sending.find() : undefined;
      const answer = found ?? (await answerOf(send(sending.key), sending.find));
      last = null;
      return answer;
    } catch (error) {
      sending.lost ||= mayHaveActed(error);
      throw error;
    }
  };
}
