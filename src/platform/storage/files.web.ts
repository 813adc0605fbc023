const FOLDER = 'quorel.kept';

const addressOf = (name: string) => `/kept/${encodeURIComponent(name)}`;

/** Copies a file to where it outlives the page. */
export async function keepFile(uri: string, name: string): Promise<void> {
  const blob = await (await fetch(uri)).blob();
  await (await caches.open(FOLDER)).put(addressOf(name), new Response(blob));
}

/** Whether a file is still there: those of the page before are gone. */
export const isStillThere = (uri: string): Promise<boolean> =>
  fetch(uri).then(
    () => true,
    () => false,
  );

/** Null when there is no such file. */
export async function keptFileUri(name: string): Promise<string | null> {
  const kept = await caches.match(addressOf(name), { cacheName: FOLDER });
  return kept ? URL.createObjectURL(await kept.blob()) : null;
}

export async function dropFile(name: string): Promise<void> {
  await (await caches.open(FOLDER)).delete(addressOf(name));
}

export async function dropAllFiles(): Promise<void> {
  await caches.delete(FOLDER);
}
