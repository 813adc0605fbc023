import { feedback } from '../feedback';

export interface Option<V extends string = string> {
  value: V;
  label: string;
}

/** The first option where the value is none of them. */
export function indexOfValue(options: readonly Option[], value: string): number {
  return Math.max(
    0,
    options.findIndex((option) => option.value === value),
  );
}

/** Every press is reported; only one that changes something is felt. */
export function pick(alreadyPicked: boolean, report: () => void): void {
  if (!alreadyPicked) feedback('select');
  report();
}
