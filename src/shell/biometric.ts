import type { I18n } from '@/i18n/use-i18n';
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

/** Lets nobody in but the member. */
export const promptSignIn = (t: I18n['t']): Promise<BiometricOutcome> =>
  promptBiometric({ prompt: t('j1.bio.prompt'), subtitle: t('j1.bio.subtitle'), cancel: t('common.cancel') });
