import { create } from 'zustand';

import { msSince } from '@/core/ms-since';
import { devicePrefs } from '@/core/storage';
import { openAppSettings } from '@/platform/open';
import { takingTurns } from '@/platform/taking-turns';

import {
  getLocationPrecision,
  getPermission,
  PRECISE_OFFERED_KEY,
  requestPermission,
  type LocationPrecision,
  type PermissionKind,
} from './adapter';
import { firstStep, preciseStep } from './rules';

export type AskOutcome = 'granted' | 'later' | 'denied';
type Answer = AskOutcome | 'withdrawn';

interface PendingAsk {
  kind: PermissionKind;
  step: 'sheet' | 'denied';
  variant: 'default' | 'precise';
  resolve: (answer: Answer) => void;
}

interface HostState {
  pending: PendingAsk | null;
  /** The sheet is to be shown open. */
  open: boolean;
}

export const usePermissionHost = create<HostState>(() => ({ pending: null, open: false }));

/** The sheet's way down; the system's dialog comes after it. */
const SHEET_CLOSE_MS = 260;
/** A system that answers faster has shown no dialog. */
const NO_DIALOG_MS = 700;

const PRECISE_ASKED_KEY = 'perm.precise.asked';
const onceKey = (kind: PermissionKind, once: string) => `perm.once.${kind}.${once}`;
const notNowKey = (kind: PermissionKind) => `perm.notNow.${kind}`;

export const markAsked = (kind: PermissionKind, once: string): void =>
  devicePrefs.set(onceKey(kind, once), true);
export const wasAsked = (kind: PermissionKind, once: string): boolean =>
  devicePrefs.getBoolean(onceKey(kind, once)) === true;

/** One ask at a time: the next waits until the member has answered. */
const inTurn = takingTurns();

const show = (ask: Omit<PendingAsk, 'resolve'>): Promise<Answer> =>
  new Promise((resolve) => usePermissionHost.setState({ pending: { ...ask, resolve }, open: true }));

const clear = (): void => usePermissionHost.setState({ pending: null, open: false });

async function showSheet(kind: PermissionKind, variant: PendingAsk['variant']): Promise<Answer> {
  const answer = await show({ kind, step: 'sheet', variant });
  usePermissionHost.setState({ open: false });
  await new Promise((resolve) => setTimeout(resolve, SHEET_CLOSE_MS));
  clear();
  return answer;
}

async function showDenied(kind: PermissionKind): Promise<AskOutcome> {
  const answer = await show({ kind, step: 'denied', variant: 'default' });
  clear();
  return answer === 'granted' ? 'granted' : 'denied';
}

export interface AskOptions {
  /** The member began something that needs it. */
  explicit?: boolean;
  /** This ask is made once an install. */
  once?: string;
}

/** Explains, asks the system and, when refused, shows the way to the settings. Never fails. */
export const ask = (kind: PermissionKind, options: AskOptions = {}): Promise<AskOutcome> =>
  inTurn(() => runAsk(kind, options));

async function runAsk(kind: PermissionKind, { explicit = false, once }: AskOptions): Promise<AskOutcome> {
  const asked = once !== undefined && wasAsked(kind, once);
  const step = firstStep(kind, await getPermission(kind), {
    explicit,
    notNowAt: devicePrefs.getNumber(notNowKey(kind)),
    now: Date.now(),
    askedOnce: asked,
    firstOpen: once !== undefined && !asked,
  });
  if (step === 'deniedScreen') return showDenied(kind);
  if (step !== 'sheet') return step;

  const answer = await showSheet(kind, 'default');
  if (answer === 'withdrawn') return 'later';
  if (once !== undefined) markAsked(kind, once);
  if (answer !== 'granted') {
    devicePrefs.set(notNowKey(kind), Date.now());
    return 'later';
  }
  const { status } = await requestPermission(kind);
  return status === 'granted' ? 'granted' : showDenied(kind);
}

/** Offers the step to a precise position; gives what the phone grants afterwards. */
export const askPrecise = (options: { wanted: boolean; explicit?: boolean }): Promise<LocationPrecision> =>
  inTurn(() => runAskPrecise(options));

async function runAskPrecise({
  wanted,
  explicit = false,
}: {
  wanted: boolean;
  explicit?: boolean;
}): Promise<LocationPrecision> {
  const precision = await getLocationPrecision();
  const step = preciseStep({
    precision,
    wanted,
    explicit,
    offered: devicePrefs.getBoolean(PRECISE_OFFERED_KEY) === true,
    asked: devicePrefs.getBoolean(PRECISE_ASKED_KEY) === true,
  });
  if (step === 'none') return precision;

  const answer = await showSheet('location', 'precise');
  if (answer === 'withdrawn') return precision;
  devicePrefs.set(PRECISE_ASKED_KEY, true);
  if (answer !== 'granted') return precision;

  const requestedAt = Date.now();
  await requestPermission('location');
  const reached = await getLocationPrecision();
  if (reached === 'approximate' && explicit && msSince(requestedAt) < NO_DIALOG_MS) {
    await openAppSettings().catch(() => {});
  }
  return reached;
}

/** Ends the ask on show, whatever its kind and step: the screen that made it is gone. */
export const dropAsk = (): void => usePermissionHost.getState().pending?.resolve('withdrawn');

/** Takes an explanation back when its screen goes; true when one was up. */
export function dismissAsk(kind: PermissionKind): boolean {
  const { pending, open } = usePermissionHost.getState();
  if (!open || pending?.kind !== kind || pending.step !== 'sheet') return false;
  pending.resolve('withdrawn');
  return true;
}
