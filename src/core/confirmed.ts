import { mayHaveActed } from './errors';

/** Where only the answer to a write may have been lost, reading again tells what has become of it. */
export async function confirmed<Now>(
  write: Promise<unknown>,
  readAgain: () => Promise<Now>,
  isDone: (now: Now) => boolean,
): Promise<void> {
  try {
    await write;
  } catch (error) {
    const now = mayHaveActed(error) ? await readAgain().catch(() => null) : null;
    if (now === null || !isDone(now)) throw error;
  }
}
