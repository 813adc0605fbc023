import { REACTIONS, type ElementReaction, type Glance, type GlanceResponse } from '@/core/wire/interest';
import { jobLabel } from '@/i18n/labels';
import { dotted } from '@/i18n/listed';
import type { Lang, TextKey } from '@/i18n/translate';

import { shortMonth } from '../play/face-lines';

export type ResponseGlyph = 'dot' | 'arrow' | ElementReaction;

/** How the member responded, as the chip under a glance tells it. */
export function responseChip({ kind, reaction }: GlanceResponse): { text: TextKey; glyph: ResponseGlyph } {
  if (kind === 'not_now') return { text: 'j7.glances.r.not_now', glyph: 'dot' };
  if (kind === 'in_me') return { text: 'j7.u.glances.r.in_me', glyph: 'arrow' };
  if (!reaction || !REACTIONS.includes(reaction)) return { text: 'j7.glances.r.interested', glyph: 'arrow' };
  if (reaction === 'warm' || reaction === 'curious')
    return { text: `j7.glances.r.${reaction}`, glyph: reaction };
  return { text: `j7.u.glances.r.${reaction}`, glyph: reaction };
}

/** Work and birth month; a Gregorian month has no place in a Persian line. */
export function glanceLine(lang: Lang, glance: Pick<Glance, 'job' | 'birthMonthIn'>): string {
  const foreign = lang === 'fa' && glance.birthMonthIn?.calendar === 'gregorian';
  return dotted(jobLabel(lang, glance.job), !foreign && shortMonth(glance));
}
