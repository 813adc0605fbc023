import { useEffect, useRef } from 'react';

import { newClientId } from '@/core/client-id';
import { answerOf } from '@/core/confirmed';
import { isRefusal } from '@/core/errors';
import { serviceNow } from '@/core/service-clock';

/** What was sent, and may have arrived. It is kept beside the text, so that it outlasts the app as well. */
export interface Unanswered {
  content: string;
  request: unknown;
  key: string;
  /** By the service's clock. */
  since: number;
}

interface Delivery<Request, Answer> {
  /** What the member wrote and chose. */
  content: unknown;
  /** Uploads what goes along. */
  prepare: () => Promise<Request>;
  send: (request: Request, key: string) => Promise<Answer>;
  /** Looks for what has arrived since then; undefined when there is nothing. */
  find: (request: Request, since: number) => Promise<Answer | undefined>;
}

/** The phone knows the service's clock to the second: what it sends now may seem to have come a moment before. */
const CLOCK_MS = 1_000;

type Keep = (unanswered: Unanswered | null) => void;

/**
 * An answer can be lost after the service has acted. The same content, sent again, is looked for first and goes as the
 * same request under the same key; changed content is a message of its own.
 */
export async function sendOnce<Request, Answer>(
  { content, prepare, send, find }: Delivery<Request, Answer>,
  earlier: Unanswered | null,
  keep: Keep,
): Promise<Answer> {
  const text = JSON.stringify(content);
  const again = earlier?.content === text;
  const sending = again
    ? earlier
    : { content: text, request: await prepare(), key: newClientId(), since: serviceNow() - CLOCK_MS };
  const request = sending.request as Request;
  const look = () => find(request, sending.since);
  const found = again ? await look() : undefined;
  if (found !== undefined) return found;

  keep(sending);
  try {
    return await answerOf(send(request, sending.key), look);
  } catch (error) {
    if (isRefusal(error)) keep(null);
    throw error;
  }
}

/** `sendOnce` for a form that keeps `unanswered` with its text. */
export function useSendOnce(unanswered: Unanswered | null, keep: Keep) {
  // A toast's "Try again" was made before the try that it repeats.
  const latest = useRef(unanswered);
  useEffect(() => {
    latest.current = unanswered;
  });
  return <Request, Answer>(delivery: Delivery<Request, Answer>) => sendOnce(delivery, latest.current, keep);
}
