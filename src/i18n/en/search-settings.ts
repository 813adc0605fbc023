export const searchSettings = {
  'search.settings.placeholder': 'Search settings',
  'search.settings.helper': 'All settings and their options',
  'search.settings.count.one': '{count} result',
  'search.settings.count.other': '{count} results',
  'search.settings.otherLanguage': 'Results for the Persian name of this option',
  'search.settings.empty.title': 'Nothing in Settings goes by that name',
  'search.settings.empty.body': 'Help & support might have the answer.',
  'search.settings.empty.action': 'Search Help & support',
  'search.settings.resultA11y': '{label}, {crumb}',
} as const;
