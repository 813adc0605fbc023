import { serviceNow } from '@/core/service-clock';
import { accountCache, readJSON, writeJSON } from '@/core/storage';
import type { InterestedPerson } from '@/core/wire/interest';
import { TEHRAN_OFFSET_MIN } from '@/i18n/dates';

const KEY = 'verify.recipientWait.v1';
const HOUR_MS = 3_600_000;
const DAY_MS = 24 * HOUR_MS;
/** Six in the morning in Tehran, after midnight UTC. */
const TURN_MS = 6 * HOUR_MS - TEHRAN_OFFSET_MIN * 60_000;

/** Until when the member waits for a person to be verified. */
type Waits = Record<string, number>;
type Interest = Pick<InterestedPerson, 'id' | 'at'>;

/** A wait belongs to one showing of interest, not to the person. */
export const waitKey = ({ id, at }: Interest): string => `${id}@${at}`;

const nextDayTurn = (now: number): number => (Math.floor((now - TURN_MS) / DAY_MS) + 1) * DAY_MS + TURN_MS;

const liveWaits = (waits: Waits, now: number): Waits =>
  Object.fromEntries(Object.entries(waits).filter(([, until]) => typeof until === 'number' && until > now));

export const readWaits = (now = serviceNow()): Waits =>
  liveWaits(readJSON<Waits | null>(accountCache, KEY, null) ?? {}, now);

export function rememberWait(person: Interest, now = serviceNow()): Waits {
  const waits = { ...readWaits(now), [waitKey(person)]: nextDayTurn(now) };
  writeJSON(accountCache, KEY, waits);
  return waits;
}
