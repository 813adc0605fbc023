// What Node lends to the phone's engines: time, network and layout.
import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import WebSocket from 'ws';

import { root } from '../prepare.mjs';
import { layOut } from './layout.mjs';

export function createHost(size, log) {
  const sockets = new Set();
  const timers = new Map();
  let timer = 0;
  let skipped = 0;
  const later = (fn, ms = 0) => {
    const id = ++timer;
    timers.set(
      id,
      setTimeout(() => (timers.delete(id), fn()), ms),
    );
    return id;
  };
  const clear = (id) => {
    clearTimeout(timers.get(id));
    clearInterval(timers.get(id));
    timers.delete(id);
  };

  return {
    later,
    clear,
    every(ms, fn) {
      const id = ++timer;
      timers.set(id, setInterval(fn, ms));
      return id;
    },
    now: () => performance.now() + skipped,
    skipped: () => skipped,
    skip: (ms) => void (skipped += ms),
    microtask: queueMicrotask,
    uuid: () => crypto.randomUUID(),
    layOut: (views, out, patches) => layOut(views, out, patches, size),
    request(json, done, failed) {
      const { method, url, headers, body, timeout } = JSON.parse(json);
      const form = body.formData && new FormData();
      for (const part of body.formData ?? [])
        if (part.string !== undefined) form.append(part.fieldName, part.string);
        else
          form.append(
            part.fieldName,
            new Blob(
              [
                part.type === 'audio/mp4'
                  ? '\0\0\0\x18ftypM4A '
                  : readFileSync(join(root, 'assets/icon.png')),
              ],
              { type: part.type },
            ),
            part.name,
          );
      const signal = timeout ? AbortSignal.timeout(timeout) : undefined;
      const head = Object.fromEntries(headers.filter(([name]) => !(form && /content-type/i.test(name))));
      fetch(url, { method, headers: head, body: form ?? body.string, signal })
        .then(async (answer) =>
          done(answer.status, JSON.stringify(Object.fromEntries(answer.headers)), await answer.text()),
        )
        .catch((error) => failed(String(error), error.name === 'TimeoutError'));
    },
    socket(url, headers, tell) {
      const socket = new WebSocket(url.replace(/^http/, 'ws'), { headers: JSON.parse(headers) });
      sockets.add(socket);
      socket.on('open', () => log('socket', `open ${url}`));
      socket.on('open', () => tell('websocketOpen', '{"protocol":""}'));
      socket.on('message', (data) => log('socket', String(data).slice(0, 90)));
      socket.on('message', (data) =>
        tell('websocketMessage', JSON.stringify({ type: 'text', data: String(data) })),
      );
      socket.on('close', (code, reason) =>
        tell('websocketClosed', JSON.stringify({ code, reason: String(reason) })),
      );
      socket.on('error', (error) => tell('websocketFailed', JSON.stringify({ message: error.message })));
      return { send: (text) => socket.send(text), close: (code, reason) => socket.close(code, reason) };
    },
    stop() {
      for (const id of [...timers.keys()]) clear(id);
      for (const socket of sockets)
        socket
          .removeAllListeners()
          .on('error', () => {})
          .terminate();
    },
  };
}
