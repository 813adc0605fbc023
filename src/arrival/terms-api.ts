import { queryOptions } from '@tanstack/react-query';

import { ApiError } from '@/core/errors';
import { http } from '@/core/http';
import type { Lang } from '@/core/prefs';
import { keys } from '@/core/query-keys';
import type { TermsDocument } from '@/core/wire/registration';

const FRESH_MS = 600_000;

const load = (query?: { lang: string }) =>
  http.get<TermsDocument>('/legal/terms.json', { auth: false, query });

const isMissing = (error: unknown) =>
  error instanceof ApiError && (error.status === 404 || error.code === 'terms_unavailable');

/** The Persian document stands in where there is none in this language. */
async function fetchTerms(lang: Lang): Promise<TermsDocument> {
  if (lang === 'fa') return load();
  try {
    return await load({ lang });
  } catch (error) {
    if (!isMissing(error)) throw error;
    return load();
  }
}

export const termsQuery = (lang: Lang) =>
  queryOptions({ queryKey: keys.legal.terms(lang), queryFn: () => fetchTerms(lang), staleTime: FRESH_MS });
