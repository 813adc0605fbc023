import { MapPinIcon } from 'phosphor-react-native/src/icons/MapPin';
import { TranslateIcon } from 'phosphor-react-native/src/icons/Translate';

import { COMMON, countryName, HOME } from '@/about-me/countries';
import { religionIcon } from '@/about-me/icons';
import { ANSWER_ICON } from '@/about-me/pickers/answer-icons';
import { ALCOHOL, EDUCATION, EXERCISE, LANGUAGE_CHIPS, SMOKING } from '@/core/wire/about';
import { RELIGION_FILTERS } from '@/core/wire/discover';
import { translate, type Lang, type TextKey } from '@/i18n/translate';
import type { GlyphComponent } from '@/ui/Icon';

import type { ListRow } from './advanced-model';

export interface FilterOption {
  value: string;
  label: string;
  icon: GlyphComponent;
}

const SMOKING_ICON = { ...ANSWER_ICON.smoking, yes: ANSWER_ICON.smoking.sometimes };

/** The chips of a row, in their order. Countries chosen beyond the usual ones follow those. */
export function optionsOf(lang: Lang, row: ListRow, chosen: readonly string[]): FilterOption[] {
  const option = (value: string, key: TextKey, icon: GlyphComponent) => ({
    value,
    label: translate(lang, key),
    icon,
  });
  switch (row) {
    case 'languages':
      return LANGUAGE_CHIPS.filter((code) => code !== 'other').map((code) =>
        option(code, `about.lang.${code}`, TranslateIcon),
      );
    case 'smoking':
      return SMOKING.map((value) => option(value, `about.smoking.${value}`, SMOKING_ICON[value]));
    case 'exercise':
      return EXERCISE.map((value) =>
        option(value, `about.short.exercise.${value}`, ANSWER_ICON.exercise[value]),
      );
    case 'education':
      return EDUCATION.map((value) =>
        option(value, `about.education.${value}`, ANSWER_ICON.education[value]),
      );
    case 'alcohol':
      return ALCOHOL.map((value) => option(value, `about.pub.alcohol.${value}`, ANSWER_ICON.alcohol[value]));
    case 'religions':
      return RELIGION_FILTERS.map((value) => {
        const unnamed = value === 'spiritual' || value === 'not_religious';
        return option(
          value,
          unnamed ? `about.adv.religion.${value}` : `about.short.religion.${value}`,
          religionIcon(value),
        );
      });
    case 'birthCountries':
      return [...new Set([HOME, ...COMMON, ...chosen])].map((value) => ({
        value,
        label: countryName(value, lang),
        icon: MapPinIcon,
      }));
  }
}
