import { createHash, randomUUID } from 'node:crypto';
import { mkdir, readFile, rename, writeFile } from 'node:fs/promises';
import { join } from 'node:path';
import sharp from 'sharp';

import { draw, type Picture } from './drawing/pictures';

/** Shared by every service started from this checkout: a picture takes a quarter of a second. */
const CACHE = join(__dirname, '../../node_modules/.cache/quorel-pictures');

const developed = new Map<string, Promise<Buffer>>();

/** A drawing as WebP, which shows ten times as fast as the SVG, and on phones with its blur. */
export function develop(picture: Picture): Promise<Buffer> {
  const key = JSON.stringify(picture);
  const webp = developed.get(key) ?? readOrMake(draw(picture));
  developed.set(key, webp);
  return webp;
}

/** One after another, so that a picture which is asked for meanwhile doesn't wait behind them. */
export async function developAhead(pictures: Picture[]): Promise<void> {
  for (const picture of pictures) await develop(picture);
}

async function readOrMake(svg: string): Promise<Buffer> {
  const file = join(CACHE, `${createHash('sha1').update(svg).digest('hex')}.webp`);
  const kept = await readFile(file).catch(() => null);
  if (kept) return kept;
  const webp = await sharp(Buffer.from(svg)).webp({ quality: 82, effort: 2 }).toBuffer();
  // Without a cache the next start only makes it again.
  await keep(file, webp).catch(() => {});
  return webp;
}

/** Another service may be reading or writing the same picture. */
async function keep(file: string, bytes: Buffer): Promise<void> {
  const draft = `${file}.${randomUUID()}`;
  await mkdir(CACHE, { recursive: true });
  await writeFile(draft, bytes);
  await rename(draft, file);
}
