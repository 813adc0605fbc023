import type { LocalFile } from '../types';

export type { LocalFile };

export async function appendFile(form: FormData, field: string, file: LocalFile): Promise<void> {
  const blob = await (await fetch(file.uri)).blob();
  // The browser knows best what it recorded; only a file without a type takes the given one.
  form.append(field, blob.type ? blob : new Blob([blob], { type: file.type }), file.name);
}
