import { MutationObserver } from '@tanstack/react-query';

import { backoff } from '@/core/backoff';
import { isRefusal, isRestriction } from '@/core/errors';
import { queryClient } from '@/core/query-client';
import { addSignOutListener, sessionNumber } from '@/core/session';
import { keptForMember, readJSON, writeJSON } from '@/core/storage';
import { track } from '@/core/telemetry/analytics';
import type { ReportRequest, ReportResult } from '@/core/wire/safety';

import { afterBlock } from '../block-change';
import { safetyApi } from '../safety-api';

const KEY = 'reports.v1';

export interface Report {
  /** Its form's: sent again from there, it takes the place of the earlier one. */
  id: string;
  personId: string;
  request: ReportRequest;
}

const unsent = () => readJSON<Report[]>(keptForMember, KEY, []);
const isUnsent = (report: Report) => unsent().some(({ id }) => id === report.id);
const others = (id: string) => unsent().filter((report) => report.id !== id);

const listeners = new Set<() => void>();

function keep(reports: Report[]): void {
  writeJSON(keptForMember, KEY, reports);
  listeners.forEach((listener) => listener());
}

export const anyUnsent = (): boolean => unsent().length > 0;

export function onUnsentChange(listener: () => void): () => void {
  listeners.add(listener);
  return () => void listeners.delete(listener);
}

/** On the phone from the press on "Send" until the service has answered. */
export const keepReport = (report: Report): void => keep([...others(report.id), report]);

/** A report that failed like this is still kept. */
export const mayPass = (error: unknown): boolean => !isRefusal(error) || isRestriction(error);

const sending = new Map<string, Promise<ReportResult>>();

export function sendReport(report: Report): Promise<ReportResult> {
  const { id } = report;
  const sent = send(report).finally(() => sending.delete(id));
  sending.set(id, sent);
  return sent;
}

async function send(report: Report): Promise<ReportResult> {
  const { id, personId, request } = report;
  const forget = () => keep(others(id));
  keepReport(report);
  const answer = await safetyApi.report(personId, request).catch((error: unknown) => {
    if (!mayPass(error)) forget();
    throw error;
  });
  forget();
  track('report_submit', { reason: request.priority ? 'unsafe' : request.reason });
  if (answer.blocked) afterBlock(personId);
  return answer;
}

/** What waits for its next try goes at once: its member is about to leave, and what stays behind is lost. */
export async function sendLastReports(): Promise<void> {
  await Promise.allSettled(unsent().map((report) => sending.get(report.id) ?? sendReport(report)));
}

/** The reports whose form is open: there the member says when to try again. */
const inForm = new Set<string>();
let sendWaiting: (() => void) | null = null;

export const openForm = (id: string): void => void inForm.add(id);

export function leaveForm(id: string): void {
  inForm.delete(id);
  sendWaiting?.();
}

/** A restriction has held up every delivery. */
export const onRestrictionEnd = (): void => sendWaiting?.();

interface Outcomes {
  onArrived: () => void;
  onRefused: (error: unknown) => void;
}

/** Sends each report without a form until the service answers; offline it waits. Ends with the function it returns. */
export function deliverReports({ onArrived, onRefused }: Outcomes): () => void {
  const session = sessionNumber();
  const sameMember = () => session === sessionNumber();
  const begun = new Set<string>();

  function deliver(report: Report) {
    begun.add(report.id);
    const delivery = new MutationObserver(queryClient, {
      mutationFn: async () => sameMember() && isUnsent(report) && sendReport(report),
      retry: (_, error) => !isRefusal(error),
      retryDelay: (failures) => backoff(failures + 1),
    });
    delivery.mutate().then(
      (answer) => answer && sameMember() && onArrived(),
      (error: unknown) => {
        if (isRestriction(error)) begun.delete(report.id);
        else if (sameMember()) onRefused(error);
      },
    );
  }

  sendWaiting = () =>
    unsent()
      .filter(({ id }) => !inForm.has(id) && !begun.has(id))
      .forEach(deliver);
  sendWaiting();
  const stopListening = addSignOutListener(sendLastReports);
  return () => {
    sendWaiting = null;
    stopListening();
  };
}
