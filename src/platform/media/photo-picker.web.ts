import { sim } from '../sim';
import type { PickedPhoto } from '../types';

export type { PickedPhoto };

/** At most limit photos, in the order the browser gives them; [] = cancelled. */
export async function pickPhotos(limit: number): Promise<PickedPhoto[]> {
  if (sim.library === 'denied') throw new Error('No access to the photos');
  if (sim.picker) return sim.picker.slice(0, limit);
  const files = await chooseFiles({ multiple: limit > 1 });
  return Promise.all(files.slice(0, limit).map(photoOf));
}

/** By the camera where the browser has one to offer, else from a file; null = cancelled. */
export async function takeStill(): Promise<PickedPhoto | null> {
  if (sim.picker) return sim.picker[0] ?? null;
  const [file] = await chooseFiles({ capture: 'environment' });
  return file ? photoOf(file) : null;
}

/** A browser ends no page behind its file dialog. */
export const lostPhotos = async (_since: number): Promise<PickedPhoto[]> => [];

function chooseFiles(options: { multiple: boolean } | { capture: string }): Promise<File[]> {
  return new Promise((resolve) => {
    const input = document.createElement('input');
    input.type = 'file';
    input.accept = 'image/*';
    Object.assign(input, options);
    input.onchange = () => resolve([...(input.files ?? [])]);
    input.oncancel = () => resolve([]);
    input.click();
  });
}

/** A file the browser can't show has no size; it stops no other of the same pick. */
async function photoOf(file: File): Promise<PickedPhoto> {
  const image = await createImageBitmap(file).catch(() => null);
  const { width = 0, height = 0 } = image ?? {};
  image?.close();
  return { uri: URL.createObjectURL(file), width, height };
}
