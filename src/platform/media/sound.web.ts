import { logSim } from '../sim';
import type { Sound } from '../types';

export type { Sound };

export function loadSound(asset: number): Sound {
  // The browser's bundle holds an asset as its address.
  const address = String(asset);
  const audio = globalThis.Audio ? new Audio(address) : null;
  return {
    play() {
      logSim(`sound ${decodeURIComponent(address).match(/[\w-]+(?=\.[\w.]*wav)/)}`);
      if (!audio) return;
      audio.currentTime = 0;
      // Refused before the first touch.
      audio.play().catch(() => {});
    },
  };
}

/** A page has no audio mode: the browser mixes, and mutes with the device. */
export async function setUpSound(): Promise<void> {}
