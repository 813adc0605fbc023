import { authenticate, biometricHardware } from '@/platform/biometrics';

import { withResumeHold } from './resume-holds';

export type BiometricKind = 'fingerprint' | 'face';
export type BiometricOutcome = 'success' | 'cancel' | 'fail';

/** What to offer on this phone; null = nothing can be used. */
export async function biometricKind(): Promise<BiometricKind | null> {
  try {
    const { hasHardware, enrolled, kinds } = await biometricHardware();
    if (!hasHardware || !enrolled || !kinds.length) return null;
    return kinds.includes('face') && !kinds.includes('fingerprint') ? 'face' : 'fingerprint';
  } catch {
    return null;
  }
}

const CANCELLED = ['user_cancel', 'system_cancel', 'app_cancel'];

interface BiometricPrompt {
  prompt: string;
  subtitle?: string;
  /** Label of the button that closes the prompt. */
  cancel: string;
}

export async function promptBiometric({
  prompt,
  subtitle,
  cancel,
}: BiometricPrompt): Promise<BiometricOutcome> {
  try {
    const answer = await withResumeHold('biometric', () => authenticate({ title: prompt, subtitle, cancel }));
    if (answer.success) return 'success';
    return CANCELLED.includes(answer.error) ? 'cancel' : 'fail';
  } catch {
    return 'fail';
  }
}
