import type { Href } from 'expo-router';

import { onMemberLeft } from '@/core/member';
import { REPORT_CATEGORIES, type ReportCategory } from '@/core/wire/safety';

const ENTRIES = ['card', 'thread', 'profile', 'peek', 'tab', 'notification'] as const;
type ReportEntry = (typeof ENTRIES)[number];

/** What the place that starts a report knows. */
interface Opening {
  messageId?: string;
  entry?: ReportEntry;
  name?: string | null;
}

/** All that a report's steps know of each other; but for the name, it travels in their addresses. */
export interface ReportFlow extends Opening {
  category?: ReportCategory;
  priority: boolean;
  /** The member had blocked the person before. */
  blocked: boolean;
  /** How many of the report's screens lie on the stack, this one included. */
  depth: number;
}

type Step = 'unsafe' | 'details' | 'submitted';

/** By the person's id. An address stays in a browser's history, and anybody can write one. */
const names = new Map<string, string>();
onMemberLeft(() => names.clear());

function paramsOf(id: string, { name, ...values }: Partial<ReportFlow> & { sla?: number }) {
  if (name) names.set(id, name);
  const written = Object.entries(values)
    .filter(([, value]) => value)
    .map(([key, value]): [string, string] => [key, value === true ? '1' : String(value)]);
  return { ...Object.fromEntries(written), id };
}

export const reportHref = (personId: string, opening: Opening = {}): Href => ({
  pathname: '/report/[id]',
  params: paramsOf(personId, opening),
});

export const unsafeHref = (personId: string, opening: Opening = {}): Href => ({
  pathname: '/report/[id]/unsafe',
  params: paramsOf(personId, { ...opening, depth: 1 }),
});

/** The last step takes the place of the one before it; the others are pushed. */
export const nextHref = (personId: string, step: Step, flow: ReportFlow, more?: { sla?: number }): Href => ({
  pathname: `/report/[id]/${step}`,
  params: paramsOf(personId, { ...flow, depth: flow.depth + (step === 'submitted' ? 0 : 1), ...more }),
});

export function readFlow(params: Record<string, string | string[] | undefined>): ReportFlow {
  const read = (key: string) => [params[key]].flat()[0] || undefined;
  const depth = Number(read('depth'));
  return {
    messageId: read('messageId'),
    entry: ENTRIES.find((entry) => entry === read('entry')),
    name: names.get(read('id') ?? ''),
    category: REPORT_CATEGORIES.find((category) => category === read('category')),
    priority: read('priority') === '1',
    blocked: read('blocked') === '1',
    depth: Number.isInteger(depth) && depth > 0 ? depth : 1,
  };
}

/** Only a report that began in a conversation may take it along. */
export const offersAttach = ({ entry, messageId }: ReportFlow): boolean => entry === 'thread' || !!messageId;
