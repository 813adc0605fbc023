import { defaultSee, type Gender } from '@/core/wire/common';

/** The list with the item at another place, counted without it. */
export function movedTo<Item>(list: readonly Item[], item: Item, index: number): Item[] {
  if (!list.includes(item)) return [...list];
  const rest = list.filter((each) => each !== item);
  rest.splice(Math.max(0, index), 0, item);
  return rest;
}

/** Cuts the list where the panel of its opened element goes: at the start of that element's row. */
export function splitAroundPanel<Item>(list: readonly Item[], opened: number, perRow: number) {
  if (opened < 0 || opened >= list.length) return { before: [...list], after: [] };
  const rest = list.filter((_, index) => index !== opened);
  const cut = Math.floor(opened / perRow) * perRow;
  return { before: rest.slice(0, cut), after: rest.slice(cut) };
}

/** An exclusive answer stands alone. */
export function togglePet(picked: readonly string[], pet: string, exclusive: ReadonlySet<string>): string[] {
  if (picked.includes(pet)) return picked.filter((each) => each !== pet);
  if (exclusive.has(pet)) return [pet];
  return [...picked.filter((each) => !exclusive.has(each)), pet];
}

/** Takes the item out, or puts it last. */
export const toggled = <Item>(list: readonly Item[], item: Item): Item[] =>
  list.includes(item) ? list.filter((each) => each !== item) : [...list, item];

export const toggleSee = toggled<Gender>;

export const seedSee = (saved: readonly Gender[], own: Gender | null): Gender[] =>
  saved.length ? [...saved] : defaultSee(own);

/** Words joined by a zero-width non-joiner count as one. */
export const isOneWord = (text: string): boolean => /^\S+$/.test(text.trim());
