import type { LedgerEntry } from '@/core/wire/points';

import { DAY, dayEnd, dayFrom, iso } from '../../kit/time';
import { dice } from '../../people/drawing/brush';
import type { Person } from '../../people/people';
import { RULES } from './rules';

const DAYS = 400;

const cache = new Map<string, { until: string; entries: LedgerEntry[] }>();

/** What someone of the town has earned so far: they live here, but not through the API. The same every time. */
export function pastOf(person: Person, now: number): LedgerEntry[] {
  const until = dayFrom(RULES.settleHour, now);
  const known = cache.get(person.id);
  if (known?.until === until) return known.entries;
  const entries = Array.from({ length: DAYS }, (_, i) => dayOf(person, now - (DAYS - i) * DAY)).filter(
    ({ lifetimeDelta }) => lifetimeDelta > 0,
  );
  cache.set(person.id, { until, entries });
  return entries;
}

function dayOf({ id, manner }: Person, at: number): LedgerEntry {
  const day = dayFrom(RULES.settleHour, at);
  const throws = dice(`${id} ${day}`);
  const stayedAway = throws() < (manner.writes === 'much' ? 0.2 : 0.55);
  const deeds = Math.floor(throws() ** 2 * (manner.replies === 'quick' ? 60 : 30));
  const points = stayedAway ? 0 : RULES.firstOpen + deeds * RULES.perAction;
  return {
    id: `pt_${id}_${day}`,
    type: 'EARN',
    state: 'locked',
    lifetimeDelta: points,
    availableDelta: points,
    day,
    at: iso(dayEnd(RULES.settleHour, at)),
  };
}
