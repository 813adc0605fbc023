import { randomBytes } from 'node:crypto';

export const newId = (kind: string): string => `${kind}_${randomBytes(9).toString('base64url')}`;

export const newSecret = (): string => randomBytes(24).toString('base64url');
