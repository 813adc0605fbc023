import { useEffect, useState } from 'react';

import { isBirthCountryCode } from '@/core/wire/birth-countries';
import { readAsset } from '@/platform/read-asset';

import { COUNTRY_ICON_SPRITES } from './flag-sheets';

const SYMBOL = /<symbol id="([A-Z]{2})" viewBox="0 0 48 48"><image [^>]*?href="([^"]+)"/g;

/** The address of each picture that was read, by country code. */
const flags = new Map<string, string>();
const reads = new Map<string, Promise<void>>();

async function readSheet(letter: string, sheet: number): Promise<void> {
  const text = await readAsset(sheet).catch(() => '');
  const symbols = [...text.matchAll(SYMBOL)];
  for (const [, code = '', address = ''] of symbols) flags.set(code, address);
  // The next flag of this letter tries again.
  if (!symbols.length) reads.delete(letter);
}

/** The address of a flag's picture, or null. All flags of a letter share one read of their sheet. */
export async function loadFlag(code: string): Promise<string | null> {
  const letter = code.charAt(0);
  const sheet = COUNTRY_ICON_SPRITES[letter];
  if (sheet && !reads.has(letter)) reads.set(letter, readSheet(letter, sheet));
  await reads.get(letter);
  return flags.get(code) ?? null;
}

/** The address of the flag's picture: undefined while it is read, null where there is none. */
export function useFlag(code: string): string | null | undefined {
  const [read, setRead] = useState<{ code: string; address: string | null }>();
  const atHand = isBirthCountryCode(code) ? flags.get(code) : null;

  useEffect(() => {
    if (atHand !== undefined) return;
    let wanted = true;
    void loadFlag(code).then((address) => wanted && setRead({ code, address }));
    return () => {
      wanted = false;
    };
  }, [code, atHand]);

  return read?.code === code ? read.address : atHand;
}
