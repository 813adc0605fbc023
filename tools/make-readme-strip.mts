// npx tsx tools/make-readme-strip.mts: the README's picture, from the app's own screens in `dist/web`.
import { chromium } from 'playwright-core';
import sharp from 'sharp';

import { createClient } from '../service/client';
import { startService } from '../service/server';
import { findBrowser } from './prepare.mjs';

const PHONE = { width: 360, height: 720 };
/** Of each phone in the strip. */
const WIDTH = 240;
const HEIGHT = 480;
const GAP = 16;
const FILE = 'assets/readme.webp';

type Shot = [lang: 'fa' | 'en', path: string, scheme?: 'dark'];
const SHOTS: Shot[] = [
  ['fa', '/discover'],
  ['fa', '/nearby'],
  ['fa', '/chat'],
  ['en', '/discover', 'dark'],
  ['en', '/games'],
  ['en', '/points'],
];

/** People who write their names in Latin letters. */
const LATIN = ['arash', 'siavash', 'kian', 'omid', 'shahin'];
const SAID = [
  'سلام! کوه رفتنت رو دیدم، کجا بود؟',
  'سلام، توچال، صبح خیلی زود.',
  'من همیشه دیر می‌رسم به تله‌کابین.',
  'پس جمعه با هم بریم؟ من بیدارت می‌کنم.',
  'قبوله. چای با من.',
];

const service = await startService({ port: 0, webDir: process.env.WEB_BUILD ?? 'dist/web', quiet: true });
const { control } = createClient(service.url);
const browser = await chromium.launch({ executablePath: await findBrowser() });

async function shoot([lang, path, scheme]: Shot): Promise<Buffer> {
  const wish = { filled: true, verified: true, greeted: true, locale: lang };
  const { memberId, refreshToken } = await control('/accounts', wish);
  await control('/points', { memberId, pastDays: 9 });
  if (lang === 'en') await control('/deck', { memberId, only: LATIN });
  await control(`/as/${memberId}`, { method: 'POST', path: '/me/hints/discover.scroll' });
  const { threadId } = await control('/threads', { members: [memberId, 'nader'], messages: SAID });
  const context = await browser.newContext({
    viewport: PHONE,
    hasTouch: true,
    locale: lang === 'fa' ? 'fa-IR' : 'en-GB',
    timezoneId: 'Asia/Tehran',
    colorScheme: scheme ?? 'light',
    reducedMotion: 'reduce',
  });
  await context.addInitScript(
    (entries) => Object.entries(entries).forEach(([key, value]) => localStorage.setItem(key, value)),
    {
      'quorel.device/j4.locationSheetShown': 'b:true',
      'quorel.device/perm.once.notifications.home': 'b:true',
      'quorel.device/prefs.v1': `s:${JSON.stringify({ lang })}`,
      'quorel.secret/quorel.refreshToken': refreshToken,
    },
  );
  const page = await context.newPage();
  await page.goto(service.url + (path === '/chat' ? `/chat/${threadId}` : path));
  // A person's photo is drawn by the service when first asked for.
  await page.waitForLoadState('networkidle');
  await page.waitForTimeout(3_000);
  const picture = await page.screenshot();
  await context.close();
  const corners = `<svg><rect width="${WIDTH}" height="${HEIGHT}" rx="20"/></svg>`;
  return sharp(picture)
    .resize(WIDTH, HEIGHT)
    .composite([{ input: Buffer.from(corners), blend: 'dest-in' }])
    .png()
    .toBuffer();
}

const pictures = [];
for (const shot of SHOTS) pictures.push(await shoot(shot));
await sharp({
  create: {
    width: SHOTS.length * (WIDTH + GAP) - GAP,
    height: HEIGHT,
    channels: 4,
    background: '#0000',
  },
})
  .composite(pictures.map((input, i) => ({ input, left: i * (WIDTH + GAP), top: 0 })))
  .webp({ quality: 80 })
  .toFile(FILE);
await browser.close();
await service.stop();
