import { useNavigation, useRouter } from 'expo-router';

import { useApiErrorToast } from '@/ui/overlay/error-copy';
import { useSingleFlight } from '@/ui/use-single-flight';

import { requestOutcome } from './code-outcomes';
import { requestCode, resumeCode, type CodeFlow } from './otp-session';
import { useStop } from './use-stop';

interface CodeRequestOptions {
  flow: CodeFlow;
  /** The service refuses this number, or has just sent it a code that this phone doesn't know of. */
  onRefused: (error: unknown, why: 'invalid' | 'cooldown') => void;
  /** Runs first, within the same attempt; false ends it. `inFront`: the member hasn't stepped back meanwhile. */
  before?: (national: string, inFront: () => boolean) => Promise<boolean>;
}

/** Sends a code to a number and opens the screen that takes it. */
export function useCodeRequest({ flow, onRefused, before }: CodeRequestOptions) {
  const router = useRouter();
  const navigation = useNavigation();
  const showError = useApiErrorToast();
  const { limited, stoppedBy } = useStop();
  const { busy, run } = useSingleFlight();

  const takeCode = () => {
    // A member who stepped back or opened the terms meanwhile stays there.
    if (navigation.isFocused()) router.push('/otp');
  };

  const attempt = async (national: string) => {
    if (before && !(await before(national, navigation.isFocused))) return;
    await requestCode(national, flow);
    takeCode();
  };

  const send = (national: string) => {
    const failed = (error: unknown) => {
      if (stoppedBy(error)) return;
      const { to } = requestOutcome(error);
      if (to === 'cooldown' && resumeCode(national, flow)) takeCode();
      else if (to === 'invalid' || to === 'cooldown') onRefused(error, to);
      else showError(error, () => navigation.isFocused() && send(national));
    };
    run(() => attempt(national).catch(failed));
  };
  return { send, loading: busy, limited };
}
