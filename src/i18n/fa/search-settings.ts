export const searchSettings = {
  'search.settings.placeholder': 'جست‌وجو تو تنظیمات',
  'search.settings.helper': 'همه‌ی تنظیمات و گزینه‌هاشون',
  'search.settings.count.one': '{count} نتیجه',
  'search.settings.count.other': '{count} نتیجه',
  'search.settings.otherLanguage': 'نتیجه‌ها برای اسم انگلیسی این گزینه',
  'search.settings.empty.title': 'چیزی به این اسم تو تنظیمات نیست',
  'search.settings.empty.body': 'شاید جوابش تو راهنما و پشتیبانی باشه.',
  'search.settings.empty.action': 'جست‌وجو تو راهنما و پشتیبانی',
  'search.settings.resultA11y': '{label}، {crumb}',
} as const;
