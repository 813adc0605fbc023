import type { CardBoth, ProfileCard } from '@/core/wire/discover';
import { goalText, useLabels } from '@/i18n/labels';
import { useI18n } from '@/i18n/use-i18n';

/** What two people share, in one line; null when that is nothing. */
export function useBothLine(both: CardBoth | null): string | null {
  const { t } = useI18n();
  const labels = useLabels();
  const items = both ? labels.both(both) : [];
  return items.length ? t('j4.card.both', { items: items.join(' · ') }) : null;
}

/** The lines that introduce a person. */
export function useCardLines({ firstName, age, goal, both }: ProfileCard) {
  const { t, lang } = useI18n();
  return {
    name: t('j4.card.nameAge', { name: firstName, age }),
    goal: goalText(lang, 'j4.card.goal', goal),
    both: useBothLine(both),
  };
}
