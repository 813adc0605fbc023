import type { ReferralInvite } from '@/core/wire/registration';
import { formatDate, tehranDate } from '@/i18n/dates';
import { translate, type Lang, type TextKey } from '@/i18n/translate';
import type { DgName } from '@/ui/glyphs/glyphs';

interface InviteLines {
  first: string;
  second: string;
  glyph: DgName;
}

/** What is said of an invited friend, who stays nameless; null for a state that this build doesn't know. */
export function inviteLines({ state, detail, completedAt }: ReferralInvite, lang: Lang): InviteLines | null {
  const t = (key: TextKey) => translate(lang, key);
  const date = completedAt && formatDate(tehranDate(new Date(completedAt)), lang, { year: false });
  const finished = date && translate(lang, 'j11b.ref.invites.finished', { date });

  switch (state) {
    case 'credited': {
      const credited = t('j11b.ref.invites.credited');
      return { first: finished || credited, second: credited, glyph: 'check' };
    }
    case 'pending_check':
      return {
        first: t('j11b.ref.invites.serviceDown'),
        second: t('j11b.ref.invites.recheck'),
        glyph: 'clock',
      };
    case 'waiting':
      return finished && detail === 'own_verification'
        ? { first: finished, second: t('j11b.ref.invites.ownVerification'), glyph: 'clock' }
        : {
            first: t('j11b.ref.invites.signingUp'),
            second: t('j11b.ref.invites.waiting'),
            glyph: 'clock',
          };
    case 'not_counted':
      return {
        first: finished || t('j11b.ref.invites.notCounted'),
        second: t('j11b.ref.invites.noReward'),
        glyph: 'close',
      };
    default:
      return null;
  }
}
