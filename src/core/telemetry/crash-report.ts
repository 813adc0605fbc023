import { msSince } from '../ms-since';

const NAME_LENGTH = 200;
const MESSAGE_LENGTH = 500;
/** A long text without a blank, such as a picture inside an address, would take seconds to scrub. */
const SCRUBBED_LENGTH = 2_000;
const STACK_LENGTH = 8_000;

export type CrashKind = 'error' | 'unhandledrejection';

export interface CrashReport {
  kind: CrashKind;
  name: string;
  message: string;
  stack: string | null;
}

/** Takes out what may be personal: addresses, ids, query strings, long numbers. */
export const scrubText = (text: string): string =>
  text
    .replace(/[^\s@"'<>(),;]+@[^\s@"'<>(),;]+\.[^\s@"'<>(),;]+/g, '<email>')
    .replace(/\b[\da-f]{8}-[\da-f]{4}-[\da-f]{4}-[\da-f]{4}-[\da-f]{12}\b/gi, '<id>')
    .replace(/[?#][^\s"')]*/g, '')
    .replace(/\+?[\d\u06f0-\u06f9\u0660-\u0669](?:[\s-]?[\d\u06f0-\u06f9\u0660-\u0669]){4,}/g, '#');

/** The stack without the message that engines put on top: it may hold anything. */
function stackFrames(stack: string | undefined, message: string): string | null {
  const lines = withoutMessage(stack ?? '', message).split('\n');
  const first = lines.findIndex((line) => /^\s*at\s|^[^\s@]*@/.test(line));
  return first < 0 ? null : lines.slice(first).join('\n').slice(0, STACK_LENGTH);
}

function withoutMessage(stack: string, message: string): string {
  const at = message ? stack.indexOf(message) : -1;
  const end = at + message.length;
  const onTop =
    at >= 0 && !stack.slice(0, at).includes('\n') && (end === stack.length || stack[end] === '\n');
  return onTop ? stack.slice(end) : stack;
}

function errorLike(thrown: unknown): { name: string; message: string; stack?: string } {
  const { name, message, stack } = (thrown ?? {}) as Partial<Record<keyof Error, unknown>>;
  if (typeof thrown !== 'object' || typeof message !== 'string') {
    return { name: 'NonError', message: `(thrown ${thrown === null ? 'null' : typeof thrown})` };
  }
  return {
    name: typeof name === 'string' && name ? name : 'Error',
    message,
    stack: typeof stack === 'string' ? stack : undefined,
  };
}

export function buildReport(thrown: unknown, kind: CrashKind): CrashReport {
  const { name, message, stack } = errorLike(thrown);
  return {
    kind,
    name: name.slice(0, NAME_LENGTH),
    message: scrubText(message.slice(0, SCRUBBED_LENGTH)).trim().slice(0, MESSAGE_LENGTH) || '(no message)',
    stack: stackFrames(stack, message),
  };
}

export const fingerprint = ({ kind, name, message, stack }: CrashReport): string =>
  [kind, name, message, stack?.split('\n')[0].trim() ?? ''].join('|');

/** Each failure once, a few in all, never two at once: what is refused is dropped. */
export function createSendGate({ minGapMs = 1_000, max = 10 } = {}) {
  const told = new Set<string>();
  let last = -Infinity;
  return (print: string, now: number): boolean => {
    if (told.has(print) || told.size >= max || msSince(last, now) < minGapMs) return false;
    told.add(print);
    last = now;
    return true;
  };
}
