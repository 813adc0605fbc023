import type { Href } from 'expo-router';

import { useHardwareBack } from '@/shell/use-hardware-back';
import { useGoBack } from '@/ui/use-go-back';

/** One step back, for the phone's back button too; a step that the app landed on has `fallback` before it. */
export function useStepBack(fallback: Href): () => void {
  const back = useGoBack(fallback);
  useHardwareBack(back);
  return back;
}
