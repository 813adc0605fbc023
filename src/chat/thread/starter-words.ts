import type { Gender } from '@/core/wire/common';
import type { Starter } from '@/core/wire/discover';
import { PROMPTS } from '@/core/wire/profile-options';
import { interestTopic, genderKey } from '@/i18n/labels';
import { translate, type Lang } from '@/i18n/translate';

/** What an icebreaker is called, and the question it puts into the composer. */
export function starterWords(
  starter: Starter,
  gender: Gender | null,
  lang: Lang,
): { label: string; draft: string } {
  const interest = starter.kind === 'interest' && interestTopic(lang, starter.key);
  if (interest) {
    return {
      label: translate(lang, 'j5.ice.interest', { interest }),
      // The member edits and sends it: marks of direction have no place in it.
      draft: translate(lang, 'j5.ice.draft.interest').replace('{interest}', () => interest),
    };
  }
  const topic =
    starter.kind === 'place' ? 'place' : (PROMPTS.find((key) => key === starter.key) ?? 'in_my_element');
  return {
    label: translate(
      lang,
      topic === 'perfect_friday' ? `j5.ice.${topic}.${genderKey(gender)}` : `j5.ice.${topic}`,
    ),
    draft: translate(lang, `j5.ice.draft.${topic}`),
  };
}
