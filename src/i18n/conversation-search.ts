import { searchRanges, type SearchQuery, type SearchRange } from '@/core/search-fold';

export interface Snippet {
  snippet: string;
  /** Whole words that match, as places in the snippet. */
  ranges: SearchRange[];
}

// The non-joiner is none: it stands inside Persian words.
const WORD_BREAK = /[\s.,!?;:\u060c\u061b\u061f\u066b\u066c\u06d4"'«»“”‘’()[\]{}<>/\\|@#$%^&*+=~`…–—_-]/;

const inWord = (letter: string | undefined): boolean => Boolean(letter) && !WORD_BREAK.test(letter!);

/** What matches, widened to whole words. */
function wordRanges(text: string, query: SearchQuery): SearchRange[] {
  const merged: SearchRange[] = [];
  for (let [start, end] of searchRanges(text, query)) {
    while (inWord(text[start - 1])) start--;
    while (inWord(text[end])) end++;
    const last = merged.at(-1);
    if (last && start <= last[1]) last[1] = Math.max(last[1], end);
    else merged.push([start, end]);
  }
  return merged;
}

/** One line of a message around its first match. */
export function searchSnippet(message: string, query: SearchQuery, { lead = 24, max = 140 } = {}): Snippet {
  const text = message.replace(/\s+/g, ' ').trim();
  if (text.length <= max) return { snippet: text, ranges: wordRanges(text, query) };

  const [first] = wordRanges(text, query);
  const start = startOf(text, first, lead);
  const end = endOf(text, first, start, start + max);
  const snippet = (start > 0 ? '…' : '') + text.slice(start, end).trim() + (end < text.length ? '…' : '');
  return { snippet, ranges: wordRanges(snippet, query) };
}

function startOf(text: string, first: SearchRange | undefined, lead: number): number {
  if (!first || first[0] <= lead) return 0;
  const start = first[0] - lead;
  const blank = text.indexOf(' ', start);
  if (blank >= 0 && blank < first[0]) return blank + 1;
  return isSecondHalf(text, start) ? start + 1 : start;
}

function endOf(text: string, first: SearchRange | undefined, start: number, end: number): number {
  if (end >= text.length) return text.length;
  const blank = text.lastIndexOf(' ', end);
  if (blank > start && (!first || blank >= first[1])) return blank;
  return isSecondHalf(text, end) ? end - 1 : end;
}

/** An emoji takes two units and must not be cut. */
const isSecondHalf = (text: string, at: number): boolean => /[\udc00-\udfff]/.test(text[at]);
