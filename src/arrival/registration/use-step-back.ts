import { useRouter, type Href } from 'expo-router';

import { useHardwareBack } from '@/shell/use-hardware-back';

/** One step back, for the phone's back button too; a step that the app landed on has `fallback` before it. */
export function useStepBack(fallback: Href): () => void {
  const router = useRouter();
  const back = () => {
    if (router.canGoBack()) router.back();
    else router.replace(fallback);
  };
  useHardwareBack(back);
  return back;
}
