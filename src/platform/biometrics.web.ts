import { sim } from './sim';
import type { BiometricHardware, BiometricKind, BiometricPrompt, BiometricResult } from './types';

export type { BiometricHardware, BiometricKind, BiometricPrompt, BiometricResult };

const NONE: BiometricHardware = { hasHardware: false, enrolled: false, kinds: [] };
const PHONE: BiometricHardware = { hasHardware: true, enrolled: true, kinds: ['fingerprint'] };

/** A browser has none, unless a trial says so. */
export async function biometricHardware(): Promise<BiometricHardware> {
  return sim.biometrics ? { ...PHONE, ...sim.biometrics } : NONE;
}

export async function authenticate(_prompt: BiometricPrompt): Promise<BiometricResult> {
  if (!sim.biometrics) return { success: false, error: 'not_available' };
  return sim.biometrics.result ?? { success: true };
}
