import { newClientId } from '@/core/client-id';
import { NetworkError, OutlivedError } from '@/core/errors';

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
    let answer: Answer | undefined;
    try {
      if (sending.lost) answer = await sending.find();
      answer ??= await send(sending.key);
    } catch (error) {
      if (!(error instanceof NetworkError) || error instanceof OutlivedError) throw error;
      sending.lost = true;
      answer = await sending.find().catch(() => undefined);
      if (answer === undefined) throw error;
    }
    last = null;
    return answer;
  };
}
