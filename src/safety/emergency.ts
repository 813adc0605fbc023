import type { EmergencyNumbers } from '@/core/wire/safety';

const SERVICES = ['police', 'ambulance', 'social'] as const;

interface Line {
  key: (typeof SERVICES)[number];
  number: string;
}

const EMERGENCY_FALLBACK: Line[] = [
  { key: 'police', number: '110' },
  { key: 'ambulance', number: '115' },
  { key: 'social', number: '123' },
];

/** Anything else could be a command to the dialler. */
const DIALLABLE = /^\+?\d+$/;

/** The numbers to show; never none, whatever the service has or hasn't said. */
export function emergencyLines(answer: EmergencyNumbers | undefined): Line[] {
  const lines = (answer?.numbers ?? []).flatMap(({ key: given, number }) => {
    const key = SERVICES.find((service) => service === given);
    return key && DIALLABLE.test(number) ? [{ key, number }] : [];
  });
  return lines.length ? lines : EMERGENCY_FALLBACK;
}
