// Prints how long each letter of a name takes in a search of 10,000 texts, in ms.
import { searchFilter } from '../../src/core/search-fold';

const NAMES = ['سارا', 'محمد رضا', 'علی\u200cاکبر', 'Sara', 'Zoë', 'مُریم', 'فاطمه زهرا', 'نرگس 🌸'];
const PLACES = ['تهران', 'اصفهان', 'Tehran', 'شيراز', 'کرمانشاه'];

const pick = (from: string[], i: number) => from[i % from.length];
const texts = Array.from({ length: 10_000 }, (_, i) =>
  [pick(NAMES, i), pick(NAMES, i * 7 + 3), 20 + (i % 40), pick(PLACES, i), i].join(' '),
);
// Joined texts are put together when first read; those of an answer are whole.
const items: string[] = JSON.parse(JSON.stringify(texts));

const times = ['س', 'سا', 'سار', 'سارا'].map((query) => {
  const began = performance.now();
  searchFilter(items, query, (text) => text);
  return performance.now() - began;
});
console.log(JSON.stringify(times));
