export const search = {
  'search.clear': 'Clear search',
  'search.suggestions': 'Suggestions',
  'search.recent.title': 'Recent',
  'search.recent.remove': 'Remove “{query}” from recent searches',
  'search.offline.title': 'You’re offline',
  'search.offline.body': 'We’ll try the search again when you’re back.',
  'search.error.title': 'The search didn’t go through',
  'search.error.body': 'Your search is still here. Try it once more.',
  'search.retry': 'Try again',
} as const;
