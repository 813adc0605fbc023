import { ArmchairIcon } from 'phosphor-react-native/src/icons/Armchair';
import { ArrowCounterClockwiseIcon } from 'phosphor-react-native/src/icons/ArrowCounterClockwise';
import { BarbellIcon } from 'phosphor-react-native/src/icons/Barbell';
import { BookOpenIcon } from 'phosphor-react-native/src/icons/BookOpen';
import { BooksIcon } from 'phosphor-react-native/src/icons/Books';
import { CertificateIcon } from 'phosphor-react-native/src/icons/Certificate';
import { CigaretteIcon } from 'phosphor-react-native/src/icons/Cigarette';
import { GraduationCapIcon } from 'phosphor-react-native/src/icons/GraduationCap';
import { PencilSimpleIcon } from 'phosphor-react-native/src/icons/PencilSimple';
import { PersonSimpleRunIcon } from 'phosphor-react-native/src/icons/PersonSimpleRun';
import { PersonSimpleWalkIcon } from 'phosphor-react-native/src/icons/PersonSimpleWalk';
import { ProhibitIcon } from 'phosphor-react-native/src/icons/Prohibit';
import { StudentIcon } from 'phosphor-react-native/src/icons/Student';
import { ToolboxIcon } from 'phosphor-react-native/src/icons/Toolbox';
import { UsersThreeIcon } from 'phosphor-react-native/src/icons/UsersThree';
import { WineIcon } from 'phosphor-react-native/src/icons/Wine';

import type { GlyphComponent, GlyphWeight } from '@/ui/Icon';

import { HookahIcon } from '../HookahIcon';
import { NOT_TOLD_ICON } from '../icons';

/** For answers that share a glyph and differ by its weight. */
function always(weight: GlyphWeight, Glyph: GlyphComponent): GlyphComponent {
  return function FixedGlyph(glyph) {
    return <Glyph {...glyph} weight={weight} />;
  };
}

export const ANSWER_ICON = {
  alcohol: { no: ProhibitIcon, socially: UsersThreeIcon, sometimes: WineIcon, undisclosed: NOT_TOLD_ICON },
  exercise: {
    never: ArmchairIcon,
    sometimes: PersonSimpleWalkIcon,
    often: PersonSimpleRunIcon,
    daily: BarbellIcon,
  },
  education: {
    high_school: StudentIcon,
    associate: BookOpenIcon,
    bachelor: GraduationCapIcon,
    master: CertificateIcon,
    phd: BooksIcon,
    trade_other: ToolboxIcon,
    studying: PencilSimpleIcon,
    undisclosed: NOT_TOLD_ICON,
  },
  smoking: {
    no: ProhibitIcon,
    sometimes: CigaretteIcon,
    yes: always('fill', CigaretteIcon),
    quitting: ArrowCounterClockwiseIcon,
  },
  hookah: { no: ProhibitIcon, sometimes: always('regular', HookahIcon), yes: always('fill', HookahIcon) },
};
