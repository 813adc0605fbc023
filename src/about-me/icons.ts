import { BarbellIcon } from 'phosphor-react-native/src/icons/Barbell';
import { BriefcaseIcon } from 'phosphor-react-native/src/icons/Briefcase';
import { ChatTextIcon } from 'phosphor-react-native/src/icons/ChatText';
import { CigaretteIcon } from 'phosphor-react-native/src/icons/Cigarette';
import { CigaretteSlashIcon } from 'phosphor-react-native/src/icons/CigaretteSlash';
import { CircleIcon } from 'phosphor-react-native/src/icons/Circle';
import { CrossIcon } from 'phosphor-react-native/src/icons/Cross';
import { DotsThreeIcon } from 'phosphor-react-native/src/icons/DotsThree';
import { FlameIcon } from 'phosphor-react-native/src/icons/Flame';
import { GlobeHemisphereWestIcon } from 'phosphor-react-native/src/icons/GlobeHemisphereWest';
import { GraduationCapIcon } from 'phosphor-react-native/src/icons/GraduationCap';
import { HandsPrayingIcon } from 'phosphor-react-native/src/icons/HandsPraying';
import { MinusIcon } from 'phosphor-react-native/src/icons/Minus';
import { MoonIcon } from 'phosphor-react-native/src/icons/Moon';
import { PathIcon } from 'phosphor-react-native/src/icons/Path';
import { PersonSimpleRunIcon } from 'phosphor-react-native/src/icons/PersonSimpleRun';
import { ProhibitIcon } from 'phosphor-react-native/src/icons/Prohibit';
import { SparkleIcon } from 'phosphor-react-native/src/icons/Sparkle';
import { StarOfDavidIcon } from 'phosphor-react-native/src/icons/StarOfDavid';
import { SunIcon } from 'phosphor-react-native/src/icons/Sun';
import { TagIcon } from 'phosphor-react-native/src/icons/Tag';
import { TranslateIcon } from 'phosphor-react-native/src/icons/Translate';
import { UserIcon } from 'phosphor-react-native/src/icons/User';
import { WineIcon } from 'phosphor-react-native/src/icons/Wine';

import type { ProfileSection } from '@/core/profile/completeness';
import { DG } from '@/ui/glyphs/glyphs';
import { lineGlyph, type GlyphComponent } from '@/ui/Icon';

import type { Field } from './fields';
import { HookahIcon } from './HookahIcon';
import type { AboutChip } from './value-texts';

export const NOT_TOLD_ICON = lineGlyph(MinusIcon);

export const HUB_ICON: Record<Field, GlyphComponent> = {
  height: DG.height,
  exercise: PersonSimpleRunIcon,
  education: GraduationCapIcon,
  languages: TranslateIcon,
  birth_country: GlobeHemisphereWestIcon,
  smoking: CigaretteSlashIcon,
  alcohol: WineIcon,
  religion: MoonIcon,
  weight: DG.weight,
};

/** In rows, menus and on the field's own screen. */
export const FIELD_ICON: Record<Field, GlyphComponent> = {
  ...HUB_ICON,
  exercise: BarbellIcon,
  religion: HandsPrayingIcon,
};

export const SECTION_ICON: Record<ProfileSection, GlyphComponent> = {
  photos: DG.gallery,
  prompts: ChatTextIcon,
  voice: DG.mic,
  interests: TagIcon,
  goal: PathIcon,
  job: BriefcaseIcon,
  city: DG.pin,
};

const RELIGION_ICON: Record<string, GlyphComponent> = {
  christian: CrossIcon,
  zoroastrian: FlameIcon,
  jewish: StarOfDavidIcon,
  bahai: SunIcon,
  spiritual: SparkleIcon,
  not_religious: CircleIcon,
  other: lineGlyph(DotsThreeIcon),
};

export const religionIcon = (religion: string): GlyphComponent => RELIGION_ICON[religion] ?? MoonIcon;

export const bodyIcon = (description: string): GlyphComponent =>
  description === 'athletic' ? BarbellIcon : UserIcon;

/** The glyph of one of another person's facts. */
export function publicIcon({ key, value }: Pick<AboutChip, 'key' | 'value'>): GlyphComponent {
  switch (key) {
    case 'birth_country':
      return DG.pin;
    case 'smoking':
      return value === 'no' ? ProhibitIcon : CigaretteIcon;
    case 'hookah':
      return HookahIcon;
    case 'religion':
      return religionIcon(value);
    case 'body':
      return bodyIcon(value);
    default:
      return HUB_ICON[key];
  }
}
