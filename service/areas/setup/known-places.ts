import type { Place } from '@/core/wire/profile';

/** Id, city, kind, Persian and English name, Persian and English area. */
const TABLE = `
1 | 1 | park | باغ فردوس | Ferdows Garden | تجریش | Tajrish
2 | 1 | museum | موزه‌ی آبگینه | Glassware and Ceramics Museum | سی‌تیر | Si-e Tir
3 | 1 | bookshop | کتاب‌فروشی‌های کریم‌خان | Karim Khan Bookshops | کریم‌خان | Karim Khan
4 | 1 | mountain | توچال | Tochal | ولنجک | Velenjak
5 | 1 | mountain | درکه | Darakeh
6 | 1 | mountain | کلکچال | Kolakchal | نیاوران | Niavaran
7 | 1 | park | پارک جمشیدیه | Jamshidieh Park | نیاوران | Niavaran
8 | 1 | cafe | کافه‌های ایرانشهر | Iranshahr Street Cafés | ایرانشهر | Iranshahr
9 | 1 | museum | کاخ گلستان | Golestan Palace
10 | 1 | library | کتابخانه‌ی ملی | National Library | عباس‌آباد | Abbas Abad
11 | 1 | park | پارک قیطریه | Gheytarieh Park | قیطریه | Gheytarieh
12 | 1 | park | پارک لاله | Laleh Park
13 | 1 | park | پارک ملت | Mellat Park | ولیعصر | Valiasr
14 | 1 | bazaar | جمعه‌بازار | Friday Market
15 | 1 | restaurant | غذاهای خیابانی سی‌تیر | Si-e Tir Street Food | سی‌تیر | Si-e Tir
16 | 1 | theatre | تئاتر شهر | City Theatre | چهارراه ولیعصر | Valiasr Crossroads
17 | 1 | gallery | خانه‌ی هنرمندان | Iranian Artists Forum | ایرانشهر | Iranshahr
18 | 1 | bazaar | عتیقه‌فروشی‌های منوچهری | Manouchehri Antique Shops | منوچهری | Manouchehri
19 | 1 | park | پارک پردیسان | Pardisan Park
20 | 1 | museum | موزه‌ی هنرهای معاصر | Museum of Contemporary Art
21 | 1 | bazaar | بازار تجریش | Tajrish Bazaar | تجریش | Tajrish
22 | 1 | park | باغ گیاه‌شناسی ملی | National Botanical Garden | چیتگر | Chitgar
23 | 1 | other | گنبد مینا | Mina Dome | عباس‌آباد | Abbas Abad
24 | 1 | bazaar | بازار بزرگ تهران | Tehran Grand Bazaar
25 | 1 | bookshop | باغ کتاب | Book Garden | عباس‌آباد | Abbas Abad
26 | 1 | bridge | پل طبیعت | Tabiat Bridge | عباس‌آباد | Abbas Abad
27 | 1 | other | دریاچه‌ی چیتگر | Chitgar Lake | چیتگر | Chitgar
28 | 1 | museum | موزه‌ی سینما | Cinema Museum | تجریش | Tajrish
29 | 1 | other | ایستگاه راه‌آهن | Railway Station
30 | 14 | park | باغ گل‌ها | Flower Garden
31 | 14 | mountain | بام کرج | Karaj Rooftop | عظیمیه | Azimieh
32 | 41 | bridge | سی‌وسه‌پل | Si-o-se-pol
33 | 41 | bridge | پل خواجو | Khaju Bridge
34 | 41 | other | میدان نقش جهان | Naqsh-e Jahan Square
35 | 41 | bazaar | بازار قیصریه | Qeysarieh Bazaar | نقش جهان | Naqsh-e Jahan
36 | 41 | cafe | کافه‌های جلفا | Jolfa Cafés | جلفا | Jolfa
37 | 41 | mountain | کوه صفه | Soffeh Mountain
38 | 66 | park | باغ ارم | Eram Garden
39 | 66 | other | حافظیه | Hafezieh
40 | 66 | bazaar | بازار وکیل | Vakil Bazaar
41 | 18 | park | کوهسنگی | Koohsangi Park
42 | 92 | bazaar | بازار تبریز | Tabriz Bazaar
43 | 92 | park | ائل‌گلی | El Goli
44 | 92 | mountain | عینالی | Eynali
45 | 162 | bazaar | بازار بزرگ رشت | Rasht Grand Bazaar
46 | 162 | other | پیاده‌راه شهرداری | Municipality Promenade
47 | 268 | other | محله‌ی فهادان | Fahadan Quarter
48 | 268 | park | باغ دولت‌آباد | Dowlat Abad Garden
49 | 296 | mountain | آبیدر | Abidar
50 | 288 | other | ساحل زیتون | Zeytun Beach
51 | 288 | bazaar | بازار قدیم قشم | Qeshm Old Bazaar
`;

/** The service's own list of public places. */
export const KNOWN_PLACES: readonly Place[] = TABLE.trim()
  .split('\n')
  .map((line) => {
    const [id, cityId, kind, nameFa, nameEn, areaFa = null, areaEn = null] = line.split(' | ');
    return { id: Number(id), cityId: Number(cityId), kind, nameFa, nameEn, areaFa, areaEn };
  });
