import type { Place } from '@/core/wire/profile';

import type { Position } from '../location/whereabouts';

/** Id, city, position, kind, Persian and English name, Persian and English area. */
const TABLE = `
1 | 1 | 35.803, 51.424 | park | باغ فردوس | Ferdows Garden | تجریش | Tajrish
2 | 1 | 35.692, 51.412 | museum | موزه‌ی آبگینه | Glassware and Ceramics Museum | سی‌تیر | Si-e Tir
3 | 1 | 35.713, 51.418 | bookshop | کتاب‌فروشی‌های کریم‌خان | Karim Khan Bookshops | کریم‌خان | Karim Khan
4 | 1 | 35.823, 51.397 | mountain | توچال | Tochal | ولنجک | Velenjak
5 | 1 | 35.812, 51.383 | mountain | درکه | Darakeh
6 | 1 | 35.838, 51.455 | mountain | کلکچال | Kolakchal | نیاوران | Niavaran
7 | 1 | 35.823, 51.463 | park | پارک جمشیدیه | Jamshidieh Park | نیاوران | Niavaran
8 | 1 | 35.711, 51.424 | cafe | کافه‌های ایرانشهر | Iranshahr Street Cafés | ایرانشهر | Iranshahr
9 | 1 | 35.680, 51.421 | museum | کاخ گلستان | Golestan Palace
10 | 1 | 35.752, 51.437 | library | کتابخانه‌ی ملی | National Library | عباس‌آباد | Abbas Abad
11 | 1 | 35.793, 51.445 | park | پارک قیطریه | Gheytarieh Park | قیطریه | Gheytarieh
12 | 1 | 35.711, 51.392 | park | پارک لاله | Laleh Park
13 | 1 | 35.778, 51.410 | park | پارک ملت | Mellat Park | ولیعصر | Valiasr
14 | 1 | 35.696, 51.418 | bazaar | جمعه‌بازار | Friday Market
15 | 1 | 35.688, 51.414 | restaurant | غذاهای خیابانی سی‌تیر | Si-e Tir Street Food | سی‌تیر | Si-e Tir
16 | 1 | 35.701, 51.406 | theatre | تئاتر شهر | City Theatre | چهارراه ولیعصر | Valiasr Crossroads
17 | 1 | 35.712, 51.426 | gallery | خانه‌ی هنرمندان | Iranian Artists Forum | ایرانشهر | Iranshahr
18 | 1 | 35.693, 51.424 | bazaar | عتیقه‌فروشی‌های منوچهری | Manouchehri Antique Shops | منوچهری | Manouchehri
19 | 1 | 35.744, 51.350 | park | پارک پردیسان | Pardisan Park
20 | 1 | 35.712, 51.390 | museum | موزه‌ی هنرهای معاصر | Museum of Contemporary Art
21 | 1 | 35.804, 51.433 | bazaar | بازار تجریش | Tajrish Bazaar | تجریش | Tajrish
22 | 1 | 35.738, 51.183 | park | باغ گیاه‌شناسی ملی | National Botanical Garden | چیتگر | Chitgar
23 | 1 | 35.747, 51.430 | other | گنبد مینا | Mina Dome | عباس‌آباد | Abbas Abad
24 | 1 | 35.675, 51.422 | bazaar | بازار بزرگ تهران | Tehran Grand Bazaar
25 | 1 | 35.749, 51.434 | bookshop | باغ کتاب | Book Garden | عباس‌آباد | Abbas Abad
26 | 1 | 35.754, 51.420 | bridge | پل طبیعت | Tabiat Bridge | عباس‌آباد | Abbas Abad
27 | 1 | 35.746, 51.213 | other | دریاچه‌ی چیتگر | Chitgar Lake | چیتگر | Chitgar
28 | 1 | 35.804, 51.423 | museum | موزه‌ی سینما | Cinema Museum | تجریش | Tajrish
29 | 1 | 35.658, 51.399 | other | ایستگاه راه‌آهن | Railway Station
30 | 14 | 35.823, 50.982 | park | باغ گل‌ها | Flower Garden
31 | 14 | 35.860, 51.016 | mountain | بام کرج | Karaj Rooftop | عظیمیه | Azimieh
32 | 41 | 32.644, 51.667 | bridge | سی‌وسه‌پل | Si-o-se-pol
33 | 41 | 32.637, 51.683 | bridge | پل خواجو | Khaju Bridge
34 | 41 | 32.657, 51.677 | other | میدان نقش جهان | Naqsh-e Jahan Square
35 | 41 | 32.662, 51.678 | bazaar | بازار قیصریه | Qeysarieh Bazaar | نقش جهان | Naqsh-e Jahan
36 | 41 | 32.636, 51.655 | cafe | کافه‌های جلفا | Jolfa Cafés | جلفا | Jolfa
37 | 41 | 32.585, 51.645 | mountain | کوه صفه | Soffeh Mountain
38 | 66 | 29.636, 52.525 | park | باغ ارم | Eram Garden
39 | 66 | 29.626, 52.558 | other | حافظیه | Hafezieh
40 | 66 | 29.615, 52.545 | bazaar | بازار وکیل | Vakil Bazaar
41 | 18 | 36.283, 59.573 | park | کوهسنگی | Koohsangi Park
42 | 92 | 38.080, 46.292 | bazaar | بازار تبریز | Tabriz Bazaar
43 | 92 | 38.024, 46.367 | park | ائل‌گلی | El Goli
44 | 92 | 38.108, 46.322 | mountain | عینالی | Eynali
45 | 162 | 37.278, 49.586 | bazaar | بازار بزرگ رشت | Rasht Grand Bazaar
46 | 162 | 37.281, 49.584 | other | پیاده‌راه شهرداری | Municipality Promenade
47 | 268 | 31.902, 54.368 | other | محله‌ی فهادان | Fahadan Quarter
48 | 268 | 31.903, 54.353 | park | باغ دولت‌آباد | Dowlat Abad Garden
49 | 296 | 35.302, 46.980 | mountain | آبیدر | Abidar
50 | 288 | 26.943, 56.280 | other | ساحل زیتون | Zeytun Beach
51 | 288 | 26.955, 56.272 | bazaar | بازار قدیم قشم | Qeshm Old Bazaar
`;

const ROWS = TABLE.trim()
  .split('\n')
  .map((line) => line.split(' | '));

/** The service's own list of public places. */
export const KNOWN_PLACES: readonly Place[] = ROWS.map(
  ([id, cityId, , kind, nameFa, nameEn, areaFa = null, areaEn = null]) => ({
    id: Number(id),
    cityId: Number(cityId),
    kind,
    nameFa,
    nameEn,
    areaFa,
    areaEn,
  }),
);

/** By the place's id. */
export const KNOWN_POSITIONS: ReadonlyMap<number, Position> = new Map(
  ROWS.map(([id, , position]) => {
    const [lat, lng] = position.split(', ').map(Number);
    return [Number(id), { lat, lng }];
  }),
);
