import { isDone, publicPhoto } from '@/core/profile/completeness';
import type { MyProfile } from '@/core/wire/profile';
import { birthMonthName, parseIsoDate } from '@/i18n/dates';
import { goalText, jobLabel } from '@/i18n/labels';
import { dotted } from '@/i18n/listed';
import type { I18n } from '@/i18n/use-i18n';

import { nameAge } from '../lines';

/** What the profile holds. */
export function summaryLine({ t, tn }: I18n, me: MyProfile): string {
  const photos = me.photos.filter(({ status }) => status !== 'rejected').length;
  const prompts = me.prompts.length;
  return dotted(
    photos ? tn('j7.profile.photos', photos, { n: photos }) : t('j7.u.profile.noPhotos'),
    prompts ? tn('j7.profile.prompts', prompts, { n: prompts }) : t('j7.u.profile.noPrompts'),
    t(isDone.voice(me) ? 'j7.u.profile.voice' : 'j7.profile.noVoice'),
  );
}

/** Only what others get: no photo before its review, no job that is hidden. */
export function publicFace({ t, lang }: I18n, me: MyProfile) {
  const { profile, job } = me;
  const born = profile?.birth_date;
  return {
    photo: publicPhoto(me),
    name: nameAge(lang, profile?.first_name, profile?.age),
    goal: goalText(lang, 'j3.intent.line', profile?.goal) ?? '',
    caption: dotted(
      job?.visible && jobLabel(lang, job),
      born && t('j7.profile.bornIn', { month: birthMonthName(parseIsoDate(born), lang) }),
    ),
  };
}
