import type { BottleQuestion } from '@/core/wire/games';

/** Each with what the town's people answer to it. */
export const QUESTIONS: (BottleQuestion & { sample: { fa: string; en: string } })[] = [
  {
    key: 'last_laugh',
    fa: 'آخرین بار به چی از ته دل خندیدی؟',
    en: 'What last made you laugh out loud?',
    sample: {
      fa: 'به ویس‌های مامانم. همیشه با «الو» شروع می‌شن.',
      en: 'My mum’s voice notes. They all begin with “hello?”',
    },
  },
  {
    key: 'childhood_smell',
    fa: 'کدوم بو تو رو یاد بچگیت می‌ندازه؟',
    en: 'Which smell takes you back to your childhood?',
    sample: { fa: 'نون سنگک داغ، صبح جمعه.', en: 'Hot sangak on a Friday morning.' },
  },
  {
    key: 'free_day',
    fa: 'اگه فردا کاملاً مال خودت بود، چی کار می‌کردی؟',
    en: 'If tomorrow were all yours, what would you do?',
    sample: {
      fa: 'گوشی رو خاموش می‌کردم و می‌زدم به جاده.',
      en: 'Switch off my phone and take the road north.',
    },
  },
  {
    key: 'odd_habit',
    fa: 'یه عادت عجیبت که کمتر کسی می‌دونه چیه؟',
    en: 'What’s an odd habit of yours that few people know?',
    sample: { fa: 'صفحه‌ی آخر کتاب رو اول می‌خونم.', en: 'I read the last page of a book first.' },
  },
  {
    key: 'best_advice',
    fa: 'بهترین نصیحتی که شنیدی چی بوده؟',
    en: 'What’s the best advice you were ever given?',
    sample: { fa: 'با شکم خالی تصمیم نگیر.', en: 'Never decide anything while you’re hungry.' },
  },
  {
    key: 'want_to_learn',
    fa: 'چی رو همیشه دلت می‌خواسته یاد بگیری؟',
    en: 'What have you always wanted to learn?',
    sample: {
      fa: 'سه‌تار. سه ساله گوشه‌ی اتاقمه.',
      en: 'The setar. It has stood in my room for three years.',
    },
  },
  {
    key: 'one_dish',
    fa: 'کدوم غذا هیچ‌وقت دلت رو نمی‌زنه؟',
    en: 'Which dish do you never tire of?',
    sample: { fa: 'قورمه‌سبزی، اگه ته‌دیگ هم داشته باشه.', en: 'Ghormeh sabzi, as long as there’s tahdig.' },
  },
  {
    key: 'changed_mind',
    fa: 'این اواخر نظرت درباره‌ی چی عوض شده؟',
    en: 'What have you changed your mind about lately?',
    sample: { fa: 'صبح زود. اون‌قدرها هم بد نیست.', en: 'Early mornings. They’re not so bad.' },
  },
];
