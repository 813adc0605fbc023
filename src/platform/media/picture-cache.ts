import { Directory, Paths } from 'expo-file-system';
import { Image } from 'expo-image';

/** Where the picker, the encoder and the recorder leave their files. */
const FOLDERS = ['ImagePicker', 'ImageManipulator', 'Audio'];

/** The camera leaves its selfies in the cache itself. */
async function clearSelfies(): Promise<void> {
  for (const entry of Paths.cache.list()) if (entry.name.startsWith('VisionCamera_')) entry.delete();
}

/** Removes the photos that were shown or picked on this phone. Never fails. */
export async function clearPictures(): Promise<void> {
  const copies = FOLDERS.map(async (name) => {
    const folder = new Directory(Paths.cache, name);
    if (folder.exists) folder.delete();
  });
  await Promise.allSettled([Image.clearMemoryCache(), Image.clearDiskCache(), clearSelfies(), ...copies]);
}
