import { hashKey } from '@tanstack/react-query';

import { mayHaveActed, OutlivedError } from './errors';

/**
 * What a write answers. Where only the answer may have been lost, `find` looks for what the service has of it:
 * undefined is nothing, and the write has failed.
 */
export async function answerOf<Answer, Found>(
  write: Promise<Answer>,
  find: () => Promise<Found | undefined>,
): Promise<Answer | Found> {
  try {
    return await write;
  } catch (error) {
    const found = mayHaveActed(error) ? await find().catch(nothingFound) : undefined;
    if (found === undefined) throw error;
    return found;
  }
}

function nothingFound(error: unknown): undefined {
  // Its member has left meanwhile: nobody may hear of the failure.
  if (error instanceof OutlivedError) throw error;
}

/** Where only the answer to a write may have been lost, reading again tells what has become of it. */
export const confirmed = <Answer, Now>(
  write: Promise<Answer>,
  readAgain: () => Promise<Now>,
  isDone: (now: Now) => boolean,
): Promise<Answer | Now> =>
  answerOf(write, async () => {
    const now = await readAgain();
    return isDone(now) ? now : undefined;
  });

/** Whether a record has what was to be written into it. */
export const holds = <Fields extends object>(record: Fields, written: Partial<Fields>): boolean =>
  hashKey([record]) === hashKey([{ ...record, ...written }]);
