import { onlineManager } from '@tanstack/react-query';
import { create } from 'zustand';
import { useShallow } from 'zustand/react/shallow';

import { newClientId } from '@/core/client-id';
import { NetworkError } from '@/core/errors';
import { upsertMessage } from '@/core/chat/history-cache';
import { memberId, onMemberForgotten, onMemberLeft } from '@/core/member';
import { kickOutbox, outbox, type OutboxItem } from '@/core/chat/outbox';
import { keptForMember, readJSON, writeJSON } from '@/core/storage';
import { dropAllFiles, dropFile, keepFile, keptFileUri } from '@/platform/storage/files';
import { onAppPhase } from '@/platform/lifecycle';

import { chatApi, refreshThreads } from '@/core/chat/chat-api';

const KEY = 'chat.uploads.v1';

export type Media = { uri: string } & (
  | { kind: 'voice'; durationSec: number; waveform: number[] }
  | { kind: 'image'; width: number; height: number; caption?: string }
);

/** A voice note or a photo that the service doesn't have yet. */
export type PendingMedia = Media & {
  clientId: string;
  threadId: string;
  createdAt: number;
  state: 'sending' | 'failed';
  /** It failed for want of an answer, and goes again by itself when there is hope of one. */
  network?: boolean;
};

/** Oldest first. */
export const useUploads = create<{ pending: PendingMedia[]; progress: Partial<Record<string, number>> }>(
  () => ({
    pending: [],
    progress: {},
  }),
);

export const usePending = (threadId: string): PendingMedia[] =>
  useUploads(useShallow(({ pending }) => pending.filter((media) => media.threadId === threadId)));

/** By conversation: one upload at a time, so that they arrive in the order they were sent. */
const running = new Map<string, { clientId: string; abort: AbortController }>();
const refusalListeners = new Set<(threadId: string, error: unknown) => void>();
/** The photos sent in this run, to be shown until the service has an address for them. */
const ownCopies = new Map<string, string>();
/** Kept by an earlier run and not yet in `pending`. */
let stored = readJSON<PendingMedia[]>(keptForMember, KEY, []);
/** Those that failed for want of an answer will go again by themselves before any text does. */
let resumeDue = true;

const all = () => useUploads.getState().pending;
const ignore = () => {};

function change(pending: PendingMedia[]): void {
  useUploads.setState({ pending });
  writeJSON(keptForMember, KEY, [...stored, ...pending]);
  kickOutbox();
}

/** Texts and uploads of a conversation go in the order they were written; one that has failed holds up nothing. */
export const noUploadAhead = (text: OutboxItem): boolean =>
  ![...stored, ...all()].some(
    ({ threadId, createdAt, state, network }) =>
      threadId === text.threadId &&
      createdAt < text.createdAt &&
      (state === 'sending' || (network && resumeDue)),
  );

/** Offline it doesn't wait: it fails, and its row says why. */
const waitsForText = (media: PendingMedia) =>
  onlineManager.isOnline() &&
  outbox
    .forThread(media.threadId)
    .some(({ state, createdAt }) => state === 'queued' && createdAt <= media.createdAt);

const mark = (
  concerned: (media: PendingMedia) => boolean,
  outcome: Pick<PendingMedia, 'state' | 'network'>,
) => change(all().map((media) => (concerned(media) ? { ...media, ...outcome } : media)));

const setProgress = (clientId: string, fraction: number | undefined) =>
  useUploads.setState(({ progress }) => ({ progress: { ...progress, [clientId]: fraction } }));

async function sendNext(threadId: string): Promise<void> {
  const waits = (media: PendingMedia) => media.threadId === threadId && media.state === 'sending';
  const media = all().find(waits);
  if (!media || running.has(threadId) || !memberId() || waitsForText(media)) return;

  const { clientId } = media;
  const abort = new AbortController();
  const options = { signal: abort.signal, onProgress: (sent: number) => setProgress(clientId, sent) };
  running.set(threadId, { clientId, abort });
  try {
    const message = await (media.kind === 'voice'
      ? chatApi.sendVoice(threadId, media, options)
      : chatApi.sendImage(threadId, media, options));
    upsertMessage(message);
    removeUpload(clientId);
    refreshThreads();
  } catch (error) {
    if (abort.signal.aborted) return;
    const network = error instanceof NetworkError;
    // Those behind it would overtake it.
    mark(network ? waits : (other) => other.clientId === clientId, { state: 'failed', network });
    if (!network) for (const listener of refusalListeners) listener(threadId, error);
  } finally {
    running.delete(threadId);
    setProgress(clientId, undefined);
    void sendNext(threadId);
  }
}

export function sendMedia(threadId: string, media: Media): void {
  const clientId = newClientId();
  change([...all(), { ...media, clientId, threadId, createdAt: Date.now(), state: 'sending' }]);
  if (media.kind === 'image') ownCopies.set(clientId, media.uri);
  // Without room for the copy it is sent all the same.
  keepFile(media.uri, clientId)
    .then(() => (all().some((other) => other.clientId === clientId) ? undefined : dropFile(clientId)))
    .catch(ignore);
  void sendNext(threadId);
}

/** Under the same client id: the service takes it once. */
export function retryUpload({ clientId, threadId }: PendingMedia): void {
  mark((media) => media.clientId === clientId, { state: 'sending' });
  void sendNext(threadId);
}

/** The member gives it up, or the service has it. */
export function removeUpload(clientId: string): void {
  for (const upload of running.values()) if (upload.clientId === clientId) upload.abort.abort();
  change(all().filter((media) => media.clientId !== clientId));
  dropFile(clientId).catch(ignore);
}

export const ownCopyOf = (clientId: string): string | null => ownCopies.get(clientId) ?? null;

/** The service has answered an upload with an error. */
export function onUploadRefused(listener: (threadId: string, error: unknown) => void): () => void {
  refusalListeners.add(listener);
  return () => void refusalListeners.delete(listener);
}

function sendAll(): void {
  for (const { threadId } of all()) void sendNext(threadId);
}

function resume(): void {
  resumeDue = !onlineManager.isOnline() || stored.length > 0;
  if (!resumeDue && all().length) mark(({ network }) => network === true, { state: 'sending' });
  sendAll();
}

async function restore(): Promise<void> {
  const earlier = stored;
  if (!earlier.length) return;
  const uris = await Promise.all(earlier.map(({ clientId }) => keptFileUri(clientId).catch(() => null)));
  if (stored !== earlier) return;
  stored = [];
  // Without a copy the original may still be there.
  change([...earlier.map((media, i) => ({ ...media, uri: uris[i] ?? media.uri })), ...all()]);
}

/** Sends what waits, now and whenever the network or the member comes back. For a member the service has named. */
export function deliverUploads(): () => void {
  void restore().then(resume);
  const stops = [
    outbox.subscribe(sendAll),
    onlineManager.subscribe(resume),
    onAppPhase((phase) => phase === 'active' && resume()),
  ];
  return () => stops.forEach((stop) => stop());
}

onMemberLeft(() => {
  resumeDue = true;
  for (const { abort } of running.values()) abort.abort();
});

onMemberForgotten(() => {
  stored = [];
  ownCopies.clear();
  useUploads.setState({ pending: [], progress: {} });
  dropAllFiles().catch(ignore);
});
