import { API_URL } from '@/platform/app-info';

import { exchange, type Answer } from './exchange';

/** A request outside the API client: no token renewal, no gates, no presence. */
export const postPlain = (path: string, body: unknown, headers: Record<string, string>): Promise<Answer> =>
  exchange(API_URL + path, {
    method: 'POST',
    headers: { 'Content-Type': 'application/json', ...headers },
    body: JSON.stringify(body),
  });
