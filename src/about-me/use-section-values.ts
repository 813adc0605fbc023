import type { ProfileSection } from '@/core/profile/completeness';
import type { MyProfile } from '@/core/wire/profile';
import { goalText, useJobLabel, useLabels } from '@/i18n/labels';
import { dotted } from '@/i18n/listed';
import { useI18n } from '@/i18n/use-i18n';

/** One line that sums up each section of the own profile. */
export function useSectionValues(me: MyProfile, city: string | null): Record<ProfileSection, string> {
  const { t, tn } = useI18n();
  const labels = useLabels();
  const jobLabel = useJobLabel();
  const empty = t('j3.hub.empty');

  const photos = me.photos.filter((photo) => photo.status !== 'rejected').length;
  const checked = me.verification.state === 'verified';
  const question = me.prompts[0] && labels.prompt(me.prompts[0].key);

  return {
    photos: photos ? tn(checked ? 'j3.hub.photosValueChecked' : 'j3.hub.photosValue', photos) : empty,
    prompts: question ? t('j3.hub.quote', { text: question }) : empty,
    voice: me.voice_intro
      ? t('j3.hub.voiceValue', { sec: Math.round(me.voice_intro.duration_sec) })
      : t('j3.hub.voiceEmpty'),
    interests: dotted(...me.interest_subs.slice(0, 3).map(labels.interest)) || empty,
    goal: goalText(labels.lang, 'j3.intent', me.profile?.goal) ?? empty,
    job: jobLabel(me.job) || empty,
    city: city || empty,
  };
}
