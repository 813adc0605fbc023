import type { LocalFile } from '../types';

export type { LocalFile };

/** The phone's form reads the file itself while it is sent. */
export async function appendFile(form: FormData, field: string, file: LocalFile): Promise<void> {
  const part: unknown = { uri: file.uri, name: file.name, type: file.type };
  form.append(field, part as Blob);
}
