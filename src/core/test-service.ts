import { createServer, type IncomingHttpHeaders } from 'node:http';
import type { AddressInfo } from 'node:net';

export interface Arrival {
  method: string;
  path: string;
  headers: IncomingHttpHeaders;
  /** Parsed JSON; text where it is none. */
  body: unknown;
}

export interface Reply {
  status: number;
  /** Text goes out as it is, anything else as JSON. */
  body?: unknown;
  /** Sends the head and half a body, then nothing. */
  stalls?: boolean;
}

/** A real service for unit tests, answering as told; the app's modules are to be imported after it. */
export async function startTestService() {
  const arrivals: Arrival[] = [];
  let answer: (arrival: Arrival) => Reply | Promise<Reply> = () => ({ status: 200 });

  const server = createServer(async (request, response) => {
    let text = '';
    for await (const chunk of request) text += chunk;
    const { method = '', url = '', headers } = request;
    const arrival = { method, path: url.replace('/v1', ''), headers, body: parse(text) };
    arrivals.push(arrival);
    const { status, body, stalls } = await answer(arrival);
    response.writeHead(status);
    if (stalls) response.write('{"half":');
    else response.end(typeof body === 'string' ? body : JSON.stringify(body));
  });
  await new Promise<void>((resolve) => server.listen(0, '127.0.0.1', resolve));
  const url = `http://127.0.0.1:${(server.address() as AddressInfo).port}/v1`;
  process.env.EXPO_PUBLIC_API_URL = url;

  return {
    url,
    arrivals,
    answer(next: typeof answer) {
      answer = next;
    },
    to: (path: string) => arrivals.filter((arrival) => arrival.path === path),
    stop() {
      server.closeAllConnections();
      server.close();
    },
  };
}

function parse(text: string): unknown {
  try {
    return JSON.parse(text);
  } catch {
    return text;
  }
}

/** A promise settled from outside. */
export function gate<T = void>() {
  let open!: (value: T) => void;
  const passed = new Promise<T>((resolve) => {
    open = resolve;
  });
  return { open, passed };
}
