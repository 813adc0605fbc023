import {
  ERROR_REF,
  FAQ_KEY,
  SUPPORT_BODY_MAX,
  SUPPORT_SOURCES,
  type SupportCategory,
  type SupportMemberTopic,
  type SupportSource,
} from '@/core/wire/support';

/** As the router reads them from an address, which anybody may have written: a repeated one is a list. */
type Params = Partial<Record<string, string | string[]>>;

export const readText = (value: Params[string]): string => (typeof value === 'string' ? value : '');

const matching = (pattern: RegExp, value: Params[string]): string | undefined => {
  const text = readText(value);
  return pattern.test(text) ? text : undefined;
};

export const readErrorRef = (value: Params[string]) => matching(ERROR_REF, value);

const TOPICS = new Map<string, SupportMemberTopic>(
  Object.entries({
    points: 'points',
    account: 'account',
    correction: 'account',
    verification: 'account',
    appeal: 'account',
    data_request: 'data_request',
    privacy: 'data_request',
    moderation: 'other',
    bug: 'other',
    feedback: 'other',
    other: 'other',
  } satisfies Record<SupportCategory, SupportMemberTopic>),
);

const QUOTE_MAX = 140;

export interface TicketStart {
  topic: SupportMemberTopic | null;
  source?: SupportSource;
  faqKey?: string;
  errorRef?: string;
  /** What was searched or asked before; it is shown and not sent. */
  quote: string | null;
}

/** What a new ticket knows from the way that led to it. */
export function ticketStart(params: Params): TicketStart {
  const errorRef = readErrorRef(params.ref);
  const source = SUPPORT_SOURCES.find((each) => each === params.source);
  return {
    topic: TOPICS.get(readText(params.topic)) ?? (source === 'points' ? 'points' : null),
    source: errorRef ? 'error' : source,
    faqKey: matching(FAQ_KEY, params.faqKey ?? params.faq),
    errorRef,
    quote: params.q === undefined ? null : readText(params.q).slice(0, QUOTE_MAX),
  };
}

/** By characters as a reader counts them, as the service does. */
export const isSendable = (body: string): boolean => {
  const { length } = [...body.trim()];
  return length > 0 && length <= SUPPORT_BODY_MAX;
};
