import { beforeEach, expect, test, vi } from 'vitest';

import { authenticate, biometricHardware, type BiometricHardware } from '@/platform/biometrics';

import { biometricKind, promptBiometric } from './biometric';
import { resumeHolds } from './resume-holds';

vi.mock('@/platform/biometrics', () => ({ authenticate: vi.fn(), biometricHardware: vi.fn() }));

beforeEach(() => void vi.resetAllMocks());

const phone: BiometricHardware = { hasHardware: true, enrolled: true, kinds: [] };

test.each<[Partial<BiometricHardware>, string | null]>([
  [{ kinds: ['face', 'fingerprint'] }, 'fingerprint'],
  [{ kinds: ['iris', 'face'] }, 'face'],
  [{ kinds: ['iris'] }, 'fingerprint'],
  [{ kinds: [] }, null],
  [{ kinds: ['face'], enrolled: false }, null],
  [{ kinds: ['face'], hasHardware: false }, null],
])('%o is offered as %s', async (own, kind) => {
  vi.mocked(biometricHardware).mockResolvedValue({ ...phone, ...own });
  expect(await biometricKind()).toBe(kind);
});

test('a phone that fails to answer offers nothing', async () => {
  vi.mocked(biometricHardware).mockRejectedValue(new Error('no service'));
  expect(await biometricKind()).toBe(null);
});

test.each([
  ['success', async () => ({ success: true }) as const],
  ['cancel', async () => ({ success: false, error: 'system_cancel' }) as const],
  ['fail', async () => ({ success: false, error: 'lockout' }) as const],
  ['fail', () => Promise.reject(new Error('no window'))],
])('the prompt ends in %s and holds the resume splash only while it is open', async (outcome, answer) => {
  const held: boolean[] = [];
  vi.mocked(authenticate).mockImplementation(() => {
    held.push(resumeHolds().has('biometric'));
    return answer();
  });
  expect(await promptBiometric({ prompt: 'a', cancel: 'b' })).toBe(outcome);
  expect([...held, resumeHolds().has('biometric')]).toEqual([true, false]);
});
