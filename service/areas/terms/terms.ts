import type { RegistrationState, TermsDocument } from '@/core/wire/registration';

import type { Area } from '../../kit/service';
import { en } from './en';
import { fa } from './fa';

/** A new version asks everybody for their consent again. */
export const TERMS_VERSIONS: RegistrationState['current'] = {
  termsVersion: '2025-03',
  privacyVersion: '2025-03',
};

export const terms: Area = ({ api }) => {
  api.get<{ Querystring: { lang?: string } }>('/legal/terms.json', ({ query }): TermsDocument =>
    query.lang === 'en' ? en : fa,
  );
};
