import type { BiometricHardware, BiometricKind, BiometricPrompt, BiometricResult } from './types';

export type { BiometricHardware, BiometricPrompt, BiometricResult };

const load = () => import('expo-local-authentication');

export async function biometricHardware(): Promise<BiometricHardware> {
  const service = await load();
  const [hasHardware, enrolled, types] = await Promise.all([
    service.hasHardwareAsync(),
    service.isEnrolledAsync(),
    service.supportedAuthenticationTypesAsync(),
  ]);
  const { FINGERPRINT, FACIAL_RECOGNITION } = service.AuthenticationType;
  const kinds = types.map((type): BiometricKind =>
    type === FINGERPRINT ? 'fingerprint' : type === FACIAL_RECOGNITION ? 'face' : 'iris',
  );
  return { hasHardware, enrolled, kinds };
}

/** Offers no way out through the phone's PIN, pattern or password. */
export async function authenticate(prompt: BiometricPrompt): Promise<BiometricResult> {
  const result = await (
    await load()
  ).authenticateAsync({
    promptMessage: prompt.title,
    promptSubtitle: prompt.subtitle,
    cancelLabel: prompt.cancel,
    disableDeviceFallback: true,
  });
  return result.success ? { success: true } : { success: false, error: result.error };
}
