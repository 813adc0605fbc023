const CHARACTERS = '0123456789abcdefghijklmnopqrstuvwxyz';

/** Characters for ids that must be distinct; they guard nothing. */
export const randomText = (length: number): string =>
  Array.from({ length }, () => CHARACTERS[Math.floor(Math.random() * CHARACTERS.length)]).join('');
