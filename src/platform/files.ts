/** The app's own folder: unlike its cache, the system never empties it. */
async function folder() {
  const { Directory, File, Paths } = await import('expo-file-system');
  const directory = new Directory(Paths.document, 'kept');
  return { directory, File, fileOf: (name: string) => new File(directory, name) };
}

/** Copies a file to where it outlives the app's run. */
export async function keepFile(uri: string, name: string): Promise<void> {
  const { directory, File, fileOf } = await folder();
  directory.create({ idempotent: true });
  // Under its name only once it is whole.
  const copy = fileOf(`${name}.part`);
  await new File(uri).copy(copy);
  copy.rename(name);
}

/** Null when there is no such file. */
export async function keptFileUri(name: string): Promise<string | null> {
  const file = (await folder()).fileOf(name);
  return file.exists ? file.uri : null;
}

export async function dropFile(name: string): Promise<void> {
  const file = (await folder()).fileOf(name);
  if (file.exists) file.delete();
}

export async function dropAllFiles(): Promise<void> {
  const { directory } = await folder();
  if (directory.exists) directory.delete();
}
