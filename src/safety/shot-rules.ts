/** Any record of a person. One without `photoUrl`, as a card, has its photos elsewhere. */
interface GuardSubject {
  firstName?: string | null;
  photoUrl?: string | null;
  screenshotProtect?: boolean;
}

export const protects = ({ screenshotProtect }: GuardSubject): boolean => screenshotProtect !== false;

/** Whether showing these people needs the guard, and the name for its notice when there is only one. */
export function shotGuardOf(subjects: readonly (GuardSubject | null | undefined)[]): {
  protect: boolean;
  name: string | null;
} {
  const pictured = subjects.flatMap((subject) => (subject && subject.photoUrl !== null ? [subject] : []));
  const protect = pictured.some(protects);
  return { protect, name: (protect && pictured.length === 1 && pictured[0].firstName?.trim()) || null };
}
