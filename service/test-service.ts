import { afterAll } from 'vitest';

import { createClient } from './client';
import { startService } from './server';

/** Every test file that imports this gets a service of its own. */
const service = await startService({ port: 0, quiet: true });
afterAll(service.stop);

export const { url } = service;
export const client = createClient(url);

/** A photo for the member's profile. */
export async function upload(accessToken: string, bytes: ArrayLike<number>) {
  const form = new FormData();
  form.append('file', new Blob([new Uint8Array(bytes)], { type: 'image/jpeg' }), 'photo.jpg');
  const headers = { authorization: `Bearer ${accessToken}` };
  const answer = await fetch(`${url}/v1/profile/photos`, { method: 'POST', headers, body: form });
  return { status: answer.status, body: await answer.json() };
}
