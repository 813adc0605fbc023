import { CakeIcon } from 'phosphor-react-native/src/icons/Cake';
import { DownloadSimpleIcon } from 'phosphor-react-native/src/icons/DownloadSimple';
import { ImageIcon } from 'phosphor-react-native/src/icons/Image';
import { LifebuoyIcon } from 'phosphor-react-native/src/icons/Lifebuoy';
import { SparkleIcon } from 'phosphor-react-native/src/icons/Sparkle';
import { StarIcon } from 'phosphor-react-native/src/icons/Star';

import { DG } from '@/ui/glyphs/glyphs';
import type { GlyphComponent } from '@/ui/Icon';

import type { NoticeLead, RowIcon } from './row-view';

export const ROW_ICONS: Record<RowIcon, GlyphComponent> = {
  sparkle: SparkleIcon,
  compass: DG.discover,
  game: DG.game,
  cake: CakeIcon,
  star: StarIcon,
  download: DownloadSimpleIcon,
  phone: DG.phone,
  support: LifebuoyIcon,
  photo: ImageIcon,
  voice: DG.mic,
  bell: DG.bell,
  gift: DG.gift,
  warning: DG.warning,
  podium: DG.podium,
};

export function bannerGlyph(kind: string | undefined, lead: NoticeLead): GlyphComponent {
  if (lead === 'person') return kind === 'message' ? DG.chat : DG.interest;
  if (lead === 'verified' || lead === 'verification') return DG.check;
  return lead === 'safety' ? DG.shield : ROW_ICONS[lead];
}
