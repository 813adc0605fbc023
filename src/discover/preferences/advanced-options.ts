import { ArmchairIcon } from 'phosphor-react-native/src/icons/Armchair';
import { ArrowCounterClockwiseIcon } from 'phosphor-react-native/src/icons/ArrowCounterClockwise';
import { BarbellIcon } from 'phosphor-react-native/src/icons/Barbell';
import { BookOpenIcon } from 'phosphor-react-native/src/icons/BookOpen';
import { BooksIcon } from 'phosphor-react-native/src/icons/Books';
import { CertificateIcon } from 'phosphor-react-native/src/icons/Certificate';
import { CigaretteIcon } from 'phosphor-react-native/src/icons/Cigarette';
import { GraduationCapIcon } from 'phosphor-react-native/src/icons/GraduationCap';
import { MapPinIcon } from 'phosphor-react-native/src/icons/MapPin';
import { PencilSimpleIcon } from 'phosphor-react-native/src/icons/PencilSimple';
import { PersonSimpleRunIcon } from 'phosphor-react-native/src/icons/PersonSimpleRun';
import { PersonSimpleWalkIcon } from 'phosphor-react-native/src/icons/PersonSimpleWalk';
import { ProhibitIcon } from 'phosphor-react-native/src/icons/Prohibit';
import { StudentIcon } from 'phosphor-react-native/src/icons/Student';
import { ToolboxIcon } from 'phosphor-react-native/src/icons/Toolbox';
import { TranslateIcon } from 'phosphor-react-native/src/icons/Translate';
import { UsersThreeIcon } from 'phosphor-react-native/src/icons/UsersThree';
import { WineIcon } from 'phosphor-react-native/src/icons/Wine';

import { COMMON, countryName, HOME } from '@/about-me/countries';
import { religionIcon } from '@/about-me/icons';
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

const SMOKING_ICON = {
  no: ProhibitIcon,
  sometimes: CigaretteIcon,
  yes: CigaretteIcon,
  quitting: ArrowCounterClockwiseIcon,
};
const EXERCISE_ICON = {
  never: ArmchairIcon,
  sometimes: PersonSimpleWalkIcon,
  often: PersonSimpleRunIcon,
  daily: BarbellIcon,
};
const ALCOHOL_ICON = { no: ProhibitIcon, socially: UsersThreeIcon, sometimes: WineIcon };
const EDUCATION_ICON = {
  high_school: StudentIcon,
  associate: BookOpenIcon,
  bachelor: GraduationCapIcon,
  master: CertificateIcon,
  phd: BooksIcon,
  trade_other: ToolboxIcon,
  studying: PencilSimpleIcon,
};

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
      return EXERCISE.map((value) => option(value, `about.short.exercise.${value}`, EXERCISE_ICON[value]));
    case 'education':
      return EDUCATION.map((value) => option(value, `about.education.${value}`, EDUCATION_ICON[value]));
    case 'alcohol':
      return ALCOHOL.map((value) => option(value, `about.v.alcohol.${value}`, ALCOHOL_ICON[value]));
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
