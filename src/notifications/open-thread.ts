let shown: string | null = null;

/** The conversation on screen: nothing needs to tell the member about its messages. */
export const openThread = (): string | null => shown;

export function setOpenThread(threadId: string | null): void {
  shown = threadId;
}
