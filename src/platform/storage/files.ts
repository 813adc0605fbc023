import { Directory, File, Paths } from 'expo-file-system';

/** The app's own folder: unlike its cache, the system never empties it. */
const folder = () => new Directory(Paths.document, 'kept');

/** Copies a file to where it outlives the app's run. */
export async function keepFile(uri: string, name: string): Promise<void> {
  folder().create({ idempotent: true });
  // Under its name only once it is whole.
  const copy = new File(folder(), `${name}.part`);
  await new File(uri).copy(copy);
  copy.rename(name);
}

/** Whether a file of the cache is still there: the system may have emptied it. */
export const isStillThere = async (uri: string): Promise<boolean> => new File(uri).exists;

/** Null when there is no such file. */
export async function keptFileUri(name: string): Promise<string | null> {
  const file = new File(folder(), name);
  return file.exists ? file.uri : null;
}

export async function dropFile(name: string): Promise<void> {
  const file = new File(folder(), name);
  if (file.exists) file.delete();
}

export async function dropAllFiles(): Promise<void> {
  if (folder().exists) folder().delete();
}
