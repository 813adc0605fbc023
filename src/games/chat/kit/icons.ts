import { ArrowsClockwiseIcon } from 'phosphor-react-native/src/icons/ArrowsClockwise';
import { ArrowsLeftRightIcon } from 'phosphor-react-native/src/icons/ArrowsLeftRight';
import { CakeIcon } from 'phosphor-react-native/src/icons/Cake';
import { CoffeeIcon } from 'phosphor-react-native/src/icons/Coffee';
import { FeatherIcon } from 'phosphor-react-native/src/icons/Feather';
import { HashIcon } from 'phosphor-react-native/src/icons/Hash';
import { ImageIcon } from 'phosphor-react-native/src/icons/Image';
import { MountainsIcon } from 'phosphor-react-native/src/icons/Mountains';
import { PlaylistIcon } from 'phosphor-react-native/src/icons/Playlist';
import { QuestionIcon } from 'phosphor-react-native/src/icons/Question';
import { SealQuestionIcon } from 'phosphor-react-native/src/icons/SealQuestion';
import { TextAaIcon } from 'phosphor-react-native/src/icons/TextAa';

import type { ThreadGameKind } from '@/core/wire/games';
import type { GlyphComponent } from '@/ui/Icon';

// A newer service may know more kinds and designs than this build.

const GAME_ICON: Partial<Record<ThreadGameKind, GlyphComponent>> = {
  xo: HashIcon,
  bottle: ArrowsClockwiseIcon,
  this_or_that: ArrowsLeftRightIcon,
  finish_line: TextAaIcon,
  three_photos: ImageIcon,
  playlist: PlaylistIcon,
  birthday_card: CakeIcon,
  two_truths: SealQuestionIcon,
  two_glances: ArrowsLeftRightIcon,
};

export const gameIcon = (kind: ThreadGameKind): GlyphComponent => GAME_ICON[kind] ?? QuestionIcon;

export const designIcon = (design: string): GlyphComponent =>
  design === 'tea' ? CoffeeIcon : design === 'mountain' ? MountainsIcon : FeatherIcon;
