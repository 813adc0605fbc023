import { dice, shuffle } from '../../people/drawing/brush';
import { PEOPLE } from '../../people/people';

const NICKNAMES = {
  fa: [
    'چای_دبش',
    'بارون_پاییزی',
    'ماه_نو',
    'گربه_خاکستری',
    'کوچه_باغ',
    'مداد_رنگی',
    'قایق_کاغذی',
    'جغد_بنفش',
    'روباه_آبی',
    'پنگوئن_طلایی',
    'بادبادک',
    'قلم_نی',
    'دوچرخه_سبز',
    'آش_رشته',
    'کلاه_حصیری',
    'عروس_دریایی',
    'موج_کوتاه',
    'سیب_گلاب',
    'پنجره_باز',
    'ابر_پنبه\u200cای',
    'فانوس',
    'شب_بیدار',
    'دلفین_صورتی',
    'سنجاب_نقره\u200cای',
    'چتر_قرمز',
    'ساعت_شنی',
    'زعفرون',
  ],
  // None that the app suggests: a journey joins with its second suggestion.
  en: [
    'Sleepy_Heron',
    'LateBus',
    'PaperBoat',
    'Quiet_Otter',
    'NightOwl_7',
    'SourCherry',
    'Shy_Falcon',
    'RainyTuesday',
    'Cardamom',
    'TinyPiano',
  ],
};

/** Dealt out so that nothing leads from a nickname to its owner; the rest of the town isn't on the board. */
export const TOWN_NICKNAMES = new Map(
  (['fa', 'en'] as const).flatMap((lang) => {
    const people = shuffle(
      dice(`leaderboard ${lang}`),
      PEOPLE.filter(({ language }) => language === lang),
    );
    return NICKNAMES[lang].map((nickname, i) => [people[i].id, nickname] as const);
  }),
);
