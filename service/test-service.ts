import { afterAll } from 'vitest';

import { createClient } from './client';
import { startService } from './server';

/** Every test file that imports this gets a service of its own. */
const service = await startService({ port: 0, quiet: true });
afterAll(service.stop);

export const { url } = service;
export const client = createClient(url);
