import { appendFile, type LocalFile } from '@/platform/storage/form-file';

import { http, type RequestOptions } from './http';

const UPLOAD_LIMIT_MS = 60_000;

export interface UploadOptions {
  signal?: AbortSignal;
  /** The part that is sent, from 0 to 1. */
  onProgress?: (fraction: number) => void;
}

interface Upload extends UploadOptions {
  /** They go before the file, so that the service knows them when it arrives. Absent ones are left out. */
  fields?: Record<string, string | number | undefined>;
  file: LocalFile;
  fileField?: string;
  headers?: Record<string, string>;
  timeoutMs?: number;
}

async function asForm(what: Upload): Promise<RequestOptions> {
  const { fields = {}, file, fileField = 'file', timeoutMs = UPLOAD_LIMIT_MS, ...request } = what;
  const { headers, signal, onProgress } = request;
  const form = new FormData();
  for (const [name, value] of Object.entries(fields)) {
    if (value !== undefined) form.append(name, String(value));
  }
  await appendFile(form, fileField, file);
  return { form, headers, timeoutMs, signal, onUploadProgress: onProgress };
}

/** Posts a file of this phone as a form. */
export const upload = async <T extends object>(path: string, what: Upload): Promise<T> =>
  http.post<T>(path, undefined, await asForm(what));

/** The same where the answer holds nothing to read. */
export const handIn = async (path: string, what: Upload): Promise<void> =>
  http.tell('POST', path, undefined, await asForm(what));
