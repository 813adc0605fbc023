import { APP_VERSION, PLATFORM } from '@/platform/app-info';
import { chainGlobalHandler, trackRejections } from '@/platform/global-errors';

import { buildReport, createSendGate, fingerprint, type CrashKind } from './crash-report';
import { postPlain } from '../post-plain';

const mayTell = createSendGate();

/** Sends one short report of a failure that nobody handled; never fails, never waits. */
export function reportError(error: unknown, kind: CrashKind = 'error'): void {
  try {
    const report = buildReport(error, kind);
    if (!mayTell(fingerprint(report), Date.now())) return;
    const body = { app: 'mobile', platform: PLATFORM, appVersion: APP_VERSION, ...report };
    const headers = { 'x-app-version': APP_VERSION, 'x-platform': PLATFORM };
    postPlain('/telemetry/errors', body, headers).catch(() => {});
  } catch {
    // A reporter that fails must not add to the trouble.
  }
}

let installed = false;

export function installCrashReporter(): void {
  if (installed) return;
  installed = true;
  chainGlobalHandler((error) => reportError(error));
  trackRejections((reason) => reportError(reason, 'unhandledrejection'));
}
