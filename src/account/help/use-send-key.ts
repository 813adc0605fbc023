import { useRef } from 'react';

import { newClientId } from '@/core/client-id';

/**
 * An answer can be lost after the service has acted. Sent again, the same content keeps its key and stands there once;
 * changed content is a message of its own.
 */
export function useSendKey() {
  const last = useRef<{ content: string; key: string } | null>(null);
  return {
    keyFor(content: unknown): string {
      const text = JSON.stringify(content);
      if (last.current?.content !== text) last.current = { content: text, key: newClientId() };
      return last.current.key;
    },
    /** It has arrived: the same words are a new message from now on. */
    arrived(): void {
      last.current = null;
    },
  };
}
