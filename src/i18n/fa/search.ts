export const search = {
  'search.clear': 'پاک کردن جست‌وجو',
  'search.suggestions': 'پیشنهادها',
  'search.recent.title': 'جست‌وجوهای اخیر',
  'search.recent.remove': 'حذف «{query}» از جست‌وجوهای اخیر',
  'search.offline.title': 'اینترنتت قطعه',
  'search.offline.body': 'وصل که شدی، دوباره جست‌وجو می‌کنیم.',
  'search.error.title': 'جست‌وجو انجام نشد',
  'search.error.body': 'جست‌وجوت هنوز همین‌جاست. یه بار دیگه امتحان کن.',
  'search.retry': 'دوباره امتحان کن',
} as const;
