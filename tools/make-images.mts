// Draws the app's icons and launch images from the brand mark: npx tsx tools/make-images.mts
import { fileURLToPath } from 'node:url';
import { chromium } from 'playwright-core';

import { MARK_DOT, MARK_PATH } from '../src/ui/mark';
import { color, type Scheme } from '../src/ui/tokens';

import { findBrowser } from './prepare.mjs';

interface Image {
  size: number;
  /** The mark's width as a share of the image. */
  mark: number;
  scheme: Scheme;
  ground?: boolean;
  /** All of it in this colour. */
  ink?: string;
}

const IMAGES: Record<string, Image> = {
  icon: { size: 1024, mark: 0.58, scheme: 'dark', ground: true },
  // The phone cuts a shape of its own; only a circle of 61 % in the middle is sure to stay.
  'icon-foreground': { size: 1024, mark: 0.42, scheme: 'dark' },
  favicon: { size: 48, mark: 0.74, scheme: 'dark', ground: true },
  // As large as the mark that the splash draws next.
  launch: { size: 480, mark: 0.68, scheme: 'light' },
  'launch-dark': { size: 480, mark: 0.68, scheme: 'dark' },
  // The status bar takes only its shape.
  notification: { size: 96, mark: 0.86, scheme: 'dark', ink: '#FFFFFF' },
};

/** The smallest circle around the mark: its middle looks right where a box's middle sits too low. */
const MIDDLE = 40.7;
const WIDTH = 70;

function draw({ size, mark, scheme, ground, ink }: Image): string {
  const { canvas, fg, accent } = color[scheme];
  const side = WIDTH / mark;
  const corner = MIDDLE - side / 2;
  const { cx, cy, r } = MARK_DOT;
  return `<svg xmlns="http://www.w3.org/2000/svg" width="${size}" height="${size}"
    viewBox="${corner} ${corner} ${side} ${side}" style="display:block">
    ${ground ? `<rect x="${corner}" y="${corner}" width="${side}" height="${side}" fill="${canvas}"/>` : ''}
    <path d="${MARK_PATH}" fill="${ink ?? fg}"/><circle cx="${cx}" cy="${cy}" r="${r}" fill="${ink ?? accent}"/></svg>`;
}

const browser = await chromium.launch({ executablePath: await findBrowser() });
const page = await browser.newPage();
for (const [name, image] of Object.entries(IMAGES)) {
  await page.setViewportSize({ width: image.size, height: image.size });
  await page.setContent(`<body style="margin:0">${draw(image)}</body>`);
  const path = fileURLToPath(new URL(`../assets/${name}.png`, import.meta.url));
  await page.screenshot({ path, omitBackground: true });
  console.log(`${name}.png, ${image.size} px`);
}
await browser.close();
