import type { NoticeRef } from '../notice-ref';

/** A notice that arrives while the app is open, by the connection or as a push. */
export interface LiveNotice extends NoticeRef {
  title: string;
  body: string;
  payload: Record<string, unknown>;
}

/** True: it is shown, or needn't be. False: whoever brought it shows it their own way. */
type Handler = (notice: LiveNotice) => boolean;

let installed: Handler | null = null;

/** The last to listen is the only one. */
export function listenNotices(handler: Handler): () => void {
  installed = handler;
  return () => {
    if (installed === handler) installed = null;
  };
}

export const offerNotice: Handler = (notice) => installed?.(notice) ?? false;
