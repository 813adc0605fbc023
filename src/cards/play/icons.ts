import { BookOpenIcon } from 'phosphor-react-native/src/icons/BookOpen';
import { BriefcaseIcon } from 'phosphor-react-native/src/icons/Briefcase';
import { BuildingsIcon } from 'phosphor-react-native/src/icons/Buildings';
import { CoffeeIcon } from 'phosphor-react-native/src/icons/Coffee';
import { FilmSlateIcon } from 'phosphor-react-native/src/icons/FilmSlate';
import { LeafIcon } from 'phosphor-react-native/src/icons/Leaf';
import { MoonStarsIcon } from 'phosphor-react-native/src/icons/MoonStars';
import { MountainsIcon } from 'phosphor-react-native/src/icons/Mountains';
import { SunHorizonIcon } from 'phosphor-react-native/src/icons/SunHorizon';
import { TreeIcon } from 'phosphor-react-native/src/icons/Tree';
import { WavesIcon } from 'phosphor-react-native/src/icons/Waves';

import type { GameFace, TotOption } from '@/core/wire/play';
import { JOBS } from '@/profile-setup/options';
import type { GlyphComponent } from '@/ui/Icon';

export const TOT_ICONS: Record<TotOption, GlyphComponent> = {
  tea: LeafIcon,
  coffee: CoffeeIcon,
  mountains: MountainsIcon,
  sea: WavesIcon,
  books: BookOpenIcon,
  films: FilmSlateIcon,
  early: SunHorizonIcon,
  late: MoonStarsIcon,
  city: BuildingsIcon,
  nature: TreeIcon,
};

export const faceJobIcon = ({ job }: Pick<GameFace, 'job'>) =>
  JOBS.find(({ key }) => key === job?.key)?.icon ?? BriefcaseIcon;
