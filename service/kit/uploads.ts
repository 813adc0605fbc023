import type { FastifyRequest } from 'fastify';

import { refuse } from './refusal';
import type { Service } from './service';
import { newId } from './ids';

/** The file of a multipart form, and the text fields that stand before it. */
export async function formOf(request: FastifyRequest, maxBytes: number, tooLarge: string) {
  const part = await request.file({ limits: { fileSize: maxBytes }, throwFileSizeLimit: false });
  if (!part) refuse(400, 'invalid_request', { field: 'file' });
  const fields: Partial<Record<string, string>> = {};
  for (const field of Object.values(part.fields).flat()) {
    if (field?.type === 'field') fields[field.fieldname] = String(field.value);
  }
  const bytes = await part.toBuffer();
  if (part.file.truncated) refuse(413, tooLarge);
  return { fields, bytes };
}

export const uploadOf = async (
  request: FastifyRequest,
  maxBytes: number,
  tooLarge: string,
): Promise<Buffer> => (await formOf(request, maxBytes, tooLarge)).bytes;

export function pictureType(bytes: Buffer): 'image/jpeg' | 'image/png' {
  if (bytes.subarray(0, 3).equals(Buffer.from([0xff, 0xd8, 0xff]))) return 'image/jpeg';
  if (bytes.subarray(0, 4).equals(Buffer.from([0x89, 0x50, 0x4e, 0x47]))) return 'image/png';
  return refuse(415, 'unsupported_media', { field: 'file' });
}

/** Phones record MP4; browsers WebM or Ogg. */
export function soundType(bytes: Buffer): 'audio/mp4' | 'audio/webm' | 'audio/ogg' {
  if (bytes.toString('latin1', 4, 8) === 'ftyp') return 'audio/mp4';
  if (bytes.toString('hex', 0, 4) === '1a45dfa3') return 'audio/webm';
  if (bytes.toString('latin1', 0, 4) === 'OggS') return 'audio/ogg';
  return refuse(415, 'unsupported_media', { field: 'file' });
}

interface Medium {
  type: string;
  base64: string;
}

const mediaOf = (service: Service) => service.table<Medium>('media');

/** Keeps a file and gives the path it is served under. */
export function keepMedium(service: Service, bytes: Buffer, type: string): string {
  const id = newId('m');
  mediaOf(service)[id] = { type, base64: bytes.toString('base64') };
  return `/media/${id}`;
}

export function readMedium(service: Service, id: string): { type: string; bytes: Buffer } | null {
  const medium = mediaOf(service)[id];
  return medium ? { type: medium.type, bytes: Buffer.from(medium.base64, 'base64') } : null;
}

export function dropMedium(service: Service, path: string): void {
  delete mediaOf(service)[path.slice('/media/'.length)];
}
