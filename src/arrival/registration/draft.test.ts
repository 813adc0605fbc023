import { expect, test } from 'vitest';

import { devicePrefs } from '@/core/storage';
import { markLanded } from '@/shell/boot-state';

import { changeDraft, useRegistrationDraft } from './draft';

test('a number is kept for its member until they are in the app, and for nobody after them', () => {
  const stored = () => devicePrefs.getString('registration.draft') ?? '';
  changeDraft({ phone: '+98 912 345 6789' });
  markLanded('/signup/resume');
  expect(stored()).toContain('6789');
  markLanded('/home');
  expect(stored()).toBe('');
  expect(useRegistrationDraft.getState().phone).toBe('');
});
