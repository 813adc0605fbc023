import { queryOptions, useQuery } from '@tanstack/react-query';
import { useEffect } from 'react';

import { backoff } from '@/core/backoff';
import { http } from '@/core/http';
import { msSince } from '@/core/ms-since';
import type { Lang } from '@/core/prefs';
import { queryClient } from '@/core/query-client';
import { keys } from '@/core/query-keys';
import { serviceNow } from '@/core/service-clock';
import { useSystem, type SystemGate } from '@/core/system';
import type { SystemStatus } from '@/core/wire/registration';
import { spokenHour } from '@/i18n/time-labels';

const POLL_MS = 30_000;
/** A gate that comes back sooner was lifted in vain. */
const CALM_MS = 60_000;

const lifts = { inRow: 0, lastAt: 0 };

function gateOf(status: SystemStatus): SystemGate | null {
  if (status.updateRequired) return { kind: 'update', storeUrl: status.storeUrl || undefined };
  if (!status.maintenance) return null;
  const { until, statusUrl } = status.maintenance;
  // It may take longer than was thought.
  const ahead = until && Date.parse(until) > serviceNow() ? until : undefined;
  return { kind: 'maintenance', until: ahead, statusUrl };
}

/** Asks the service and lets the gate follow; once it is lifted, every screen loads again. */
async function fetchSystemStatus(): Promise<SystemStatus> {
  const status = await http.get<SystemStatus>('/system/status', { auth: false });
  const { gate, setGate } = useSystem.getState();
  const next = gateOf(status);
  if (next || gate) setGate(next);
  if (gate && !next) {
    lifts.inRow++;
    lifts.lastAt = Date.now();
    // All but this very read, which would start over.
    void queryClient.invalidateQueries({ predicate: ({ queryKey }) => queryKey !== keys.system.status });
  }
  return status;
}

const statusQuery = queryOptions({
  queryKey: keys.system.status,
  queryFn: fetchSystemStatus,
  staleTime: 0,
  retry: false,
  networkMode: 'always',
  refetchOnWindowFocus: 'always',
});

const lacksDetails = (gate: SystemGate | null): boolean =>
  gate !== null && (gate.kind === 'update' ? !gate.storeUrl : gate.until === undefined);

export function useSystemStatus(): void {
  const maintenance = useSystem((s) => s.gate?.kind === 'maintenance');
  const bare = useSystem((s) => lacksDetails(s.gate));
  useQuery({ ...statusQuery, refetchInterval: maintenance && POLL_MS });

  // A gate raised by a refused request knows neither its end nor its store.
  useEffect(() => {
    if (!bare) return;
    if (msSince(lifts.lastAt) > CALM_MS) lifts.inRow = 0;
    // Where the status denies what a request insists on, the two would take turns without end.
    const wait = lifts.inRow && backoff(lifts.inRow, 4_000);
    const timer = setTimeout(() => queryClient.fetchQuery(statusQuery).catch(() => {}), wait);
    return () => clearTimeout(timer);
  }, [bare]);
}

/** The end of a maintenance on the phone's own clock. */
export function maintenanceTime(until: string | null | undefined, lang: Lang): string | null {
  const end = new Date(until ?? '');
  return Number.isNaN(end.getTime()) ? null : spokenHour(end.getHours(), end.getMinutes(), lang);
}
