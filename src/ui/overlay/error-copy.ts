import { ApiError, isGated, isRestriction, NetworkError, OutlivedError } from '@/core/errors';
import { hasText } from '@/i18n/translate';
import { useI18n, type I18n } from '@/i18n/use-i18n';

import { useToast } from './use-toast';

export interface ErrorCopy {
  text: string;
  /** The line with the reference of the service. */
  ref?: string;
  /** The same request may work when it is sent again. */
  retry: boolean;
}

const GENERIC = 'common.errorGeneric';

/** What to tell the member about a failed request. */
export function errorCopy(error: unknown, t: I18n['t']): ErrorCopy {
  if (error instanceof NetworkError && error.kind === 'offline') {
    return { text: t('j9.network.body'), retry: true };
  }
  if (!(error instanceof ApiError)) return { text: t(GENERIC), retry: true };

  const key = `errors.${error.code}`;
  const minutes = Math.max(1, Math.ceil((error.retryAfterSec ?? 60) / 60));
  return {
    text: hasText(key) ? t(key, { minutes }) : t(GENERIC),
    ref: error.ref ? t('common.errorRef', { ref: error.ref }) : undefined,
    retry: error.retryable,
  };
}

export function useErrorCopy(): (error: unknown) => ErrorCopy {
  const { t } = useI18n();
  return (error) => errorCopy(error, t);
}

/** A request its own caller took back is no failure. */
const isCancelled = (error: unknown) => error instanceof Error && error.name === 'AbortError';

export function useApiErrorToast(): (error: unknown, onRetry?: () => void) => void {
  const { t } = useI18n();
  const toast = useToast();
  const copyOf = useErrorCopy();
  return (error, onRetry) => {
    if (isCancelled(error) || error instanceof OutlivedError) return;
    // A screen of its own tells of these: a toast would wait under it, and come when they are over.
    if (isRestriction(error) || isGated(error)) return;
    const { text, ref, retry } = copyOf(error);
    toast.show({
      kind: 'error',
      text: ref && text === t(GENERIC) ? `${text} ${ref}` : text,
      action: onRetry && retry ? { label: t('common.retry'), onPress: onRetry } : undefined,
    });
  };
}
