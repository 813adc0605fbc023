// Writes the table of countries and their flags: npx tsx tools/make-countries.mts
import { copyFile, readFile, writeFile } from 'node:fs/promises';
import countries from 'i18n-iso-countries';
import sharp from 'sharp';

import { BIRTH_COUNTRY_CODES } from '../src/core/wire/birth-countries';

const file = (path: string) => new URL(`../${path}`, import.meta.url);

/** The everyday name, where the package has an official or a dated one. */
const EVERYDAY: Record<string, { en?: string; fa?: string }> = {
  AE: { en: 'UAE', fa: 'امارات' },
  AX: { fa: 'جزایر آلند' },
  BN: { en: 'Brunei' },
  BQ: { en: 'Caribbean Netherlands', fa: 'هلند کارائیب' },
  CD: { en: 'DR Congo', fa: 'جمهوری دموکراتیک کنگو' },
  CG: { en: 'Congo', fa: 'جمهوری کنگو' },
  CI: { en: 'Côte d’Ivoire' },
  CN: { en: 'China' },
  CZ: { en: 'Czechia' },
  FK: { en: 'Falkland Islands' },
  FM: { en: 'Micronesia' },
  GB: { en: 'UK' },
  GM: { en: 'Gambia' },
  GS: { en: 'South Georgia', fa: 'جورجیای جنوبی' },
  HM: { en: 'Heard and McDonald Islands' },
  IR: { en: 'Iran' },
  LA: { en: 'Laos' },
  MD: { en: 'Moldova' },
  MF: { en: 'Saint Martin' },
  MK: { en: 'North Macedonia' },
  MM: { fa: 'میانمار' },
  PN: { en: 'Pitcairn Islands' },
  PS: { en: 'Palestine', fa: 'فلسطین' },
  RE: { en: 'Réunion' },
  RU: { en: 'Russia' },
  ST: { en: 'São Tomé and Príncipe' },
  SJ: { fa: 'سوالبارد و یان‌ماین' },
  SX: { en: 'Sint Maarten' },
  SY: { en: 'Syria' },
  SZ: { fa: 'اسواتینی' },
  TL: { fa: 'تیمور شرقی' },
  TR: { en: 'Turkey' },
  TW: { en: 'Taiwan' },
  TZ: { en: 'Tanzania' },
  UM: { en: 'U.S. Outlying Islands', fa: 'جزایر کوچک حاشیه‌ای ایالات متحده' },
  US: { en: 'USA', fa: 'آمریکا' },
  VA: { en: 'Vatican City' },
  VG: { en: 'British Virgin Islands' },
  VI: { en: 'U.S. Virgin Islands' },
};

function nameOf(code: string, lang: 'en' | 'fa'): string {
  const name = EVERYDAY[code]?.[lang] ?? countries.getName(code, lang);
  if (!name) throw new Error(`No name for ${code} in ${lang}`);
  // Spelled as the app's own texts are: without vowel marks, Africa and America with a madda, the ezafe written.
  return name
    .replace(/[\u064e-\u0654]/g, '')
    .replace(/ا(?=[فم]ر\u06cc[قک]ا)/, 'آ')
    .replace(/ه (?!و |بیسائو)/, 'ه\u200cی ');
}

const rows = BIRTH_COUNTRY_CODES.map((code) => `${code}|${nameOf(code, 'en')}|${nameOf(code, 'fa')}`);
await writeFile(
  file('src/about-me/country-names.ts'),
  `// Written by tools/make-countries.mts.\nexport const COUNTRY_NAMES = \`${rows.join('\n')}\`;\n`,
);

const FRAME = 'x="3" y="8.25" width="42" height="31.5"';
const PIXELS = 96;

/** A small picture, not a drawing: one coat of arms takes 180 kB of paths, and a list of drawings scrolls badly. */
async function flagOf(code: string): Promise<Buffer> {
  const source = await readFile(file(`node_modules/flag-icons/flags/4x3/${code.toLowerCase()}.svg`));
  const picture = (await sharp(source).png().toBuffer()).toString('base64');
  // The faint line gives a white flag an edge.
  const framed = `<svg xmlns="http://www.w3.org/2000/svg" width="${PIXELS}" height="${PIXELS}" viewBox="0 0 48 48">
    <clipPath id="frame"><rect ${FRAME} rx="6"/></clipPath>
    <image ${FRAME} clip-path="url(#frame)" href="data:image/png;base64,${picture}"/>
    <rect ${FRAME} rx="6" fill="none" stroke="#1C1230" stroke-opacity=".14"/></svg>`;
  return sharp(Buffer.from(framed)).webp({ quality: 80, smartSubsample: true, effort: 6 }).toBuffer();
}

for (const code of BIRTH_COUNTRY_CODES)
  await writeFile(file(`assets/flags/${code}.webp`), await flagOf(code));

await copyFile(file('node_modules/flag-icons/LICENSE'), file('assets/flags/LICENSE-flag-icons'));
await copyFile(
  file('node_modules/i18n-iso-countries/LICENSE'),
  file('assets/flags/LICENSE-i18n-iso-countries'),
);
