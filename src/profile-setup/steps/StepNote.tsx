import Animated from 'react-native-reanimated';

import { useLive } from '@/ui/live';
import { fadeIn, useRm } from '@/ui/motion';
import { Txt, type TxtProps } from '@/ui/Txt';

/** A line that comes with what the member has just done; it fades in and is read out. */
export function StepNote(text: TxtProps) {
  const rm = useRm();
  return (
    <Animated.View entering={fadeIn(rm, { duration: 200 })}>
      <Txt size={13} lh={22} color="fg2" aria-live={useLive('polite')} {...text} />
    </Animated.View>
  );
}
