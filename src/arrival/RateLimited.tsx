import { useI18n } from '@/i18n/use-i18n';

import { ClockScene } from './scenes/ClockScene';
import { StopScreen } from './StopScreen';

export interface RateLimitedProps {
  minutes: number;
  /** The number is locked after too many wrong codes. */
  locked?: boolean;
}

/** Takes the place of the screen on which there were too many attempts. */
export function RateLimited({ minutes, locked = false }: RateLimitedProps) {
  const { t, tn } = useI18n();
  return (
    <StopScreen
      testID={locked ? 'rate-limited-locked' : 'rate-limited'}
      scene={<ClockScene />}
      title={t('j1.limited.title')}
      body={tn(locked ? 'j1.limited.locked' : 'j1.limited.body', minutes)}
    />
  );
}
