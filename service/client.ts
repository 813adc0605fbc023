export interface Answer<T = any> {
  status: number;
  body: T;
}

/** A plain client of the API and of /control, for tests and tools. */
export function createClient(url: string) {
  async function send<T = any>(
    method: string,
    path: string,
    body?: unknown,
    token?: string,
  ): Promise<Answer<T>> {
    const answer = await fetch(url + path, {
      method,
      headers: {
        ...(body !== undefined && { 'content-type': 'application/json' }),
        ...(token && { authorization: `Bearer ${token}` }),
      },
      body: body === undefined ? undefined : JSON.stringify(body),
    });
    const text = await answer.text();
    return { status: answer.status, body: text ? JSON.parse(text) : null };
  }

  return {
    /** A request as the app makes it, without a token or with one. */
    api: <T = any>(method: string, path: string, body?: unknown, token?: string) =>
      send<T>(method, `/v1${path}`, body, token),
    control: async <T = any>(path: string, body?: unknown): Promise<T> => {
      const answer = await send<T>(body === undefined ? 'GET' : 'POST', `/control${path}`, body);
      if (answer.status >= 400) throw new Error(`/control${path}: ${JSON.stringify(answer.body)}`);
      return answer.body;
    },
  };
}
