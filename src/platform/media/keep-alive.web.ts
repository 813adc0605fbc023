import type { CallNotice } from '../types';

/** A browser keeps a page with a call running by itself. */
export function keepCallAlive(_notice: CallNotice, _video: boolean): () => void {
  return () => {};
}
