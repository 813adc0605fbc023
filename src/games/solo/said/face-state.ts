import type { SaidGuessResult } from '@/core/wire/play';

/** "author": they wrote it, and the member thought of someone else. */
export type FaceState = 'idle' | 'picked' | 'right' | 'author' | 'wrong' | 'dim';

export function faceState(
  id: string,
  picked: string | null,
  answer: (SaidGuessResult & { picked: string }) | null,
): FaceState {
  if (!answer) return id === picked ? 'picked' : 'idle';
  if (id === answer.authorId) return answer.correct ? 'right' : 'author';
  return id === answer.picked ? 'wrong' : 'dim';
}
