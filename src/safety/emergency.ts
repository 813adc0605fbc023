import { latinDigits } from '@/core/digits';
import type { EmergencyNumbers } from '@/core/wire/safety';

interface Line {
  key: 'police' | 'ambulance' | 'social';
  /** As the service writes it. */
  number: string;
}

const EMERGENCY_FALLBACK: Line[] = [
  { key: 'police', number: '110' },
  { key: 'ambulance', number: '115' },
  { key: 'social', number: '123' },
];

/** Blanks, hyphens, brackets, dots and marks of direction, with which numbers are written. */
const WRITTEN_WITH = /[-\s().\u200b-\u2015\u202a-\u202e\u2060-\u2069]/g;

/** What the dialler gets; empty where there is no number, or where it could be a command to the dialler. */
export function dialled(number: string): string {
  const whole = latinDigits(number).replace(WRITTEN_WITH, '');
  return /^\+?\d+$/.test(whole) ? whole : '';
}

/** The numbers to show; never none, whatever the service has or hasn't said. */
export function emergencyLines(answer: EmergencyNumbers | undefined): Line[] {
  const lines = (answer?.numbers ?? []).flatMap(({ key, number }) => {
    const own = EMERGENCY_FALLBACK.find((line) => line.key === key);
    return own ? [dialled(number) ? { ...own, number } : own] : [];
  });
  return lines.some((line) => !EMERGENCY_FALLBACK.includes(line)) ? lines : EMERGENCY_FALLBACK;
}
