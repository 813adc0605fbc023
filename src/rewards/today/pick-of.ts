import { ChatTextIcon } from 'phosphor-react-native/src/icons/ChatText';
import { QuotesIcon } from 'phosphor-react-native/src/icons/Quotes';
import { SparkleIcon } from 'phosphor-react-native/src/icons/Sparkle';
import { UserFocusIcon } from 'phosphor-react-native/src/icons/UserFocus';

import { path } from '@/core/path';
import type { PointsFeature, TodayItem } from '@/core/wire/points';
import type { I18n } from '@/i18n/use-i18n';
import { DG } from '@/ui/glyphs/glyphs';
import type { GlyphComponent } from '@/ui/Icon';

type Suggested = 'reply' | 'voice' | 'prompt' | 'game' | 'interest' | 'profile';

const LOOKS: Record<Suggested, { icon: GlyphComponent; path: string }> = {
  reply: { icon: ChatTextIcon, path: '/home' },
  voice: { icon: DG.mic, path: '/profile/edit?focus=voice' },
  prompt: { icon: QuotesIcon, path: '/profile/edit?focus=prompts' },
  game: { icon: DG.game, path: '/games/this-or-that' },
  interest: { icon: SparkleIcon, path: '/discover' },
  profile: { icon: UserFocusIcon, path: '/discover' },
};

const SUGGESTED: Partial<Record<PointsFeature, Suggested>> = {
  message_sent: 'reply',
  voice_note: 'voice',
  prompt_answered: 'prompt',
  game_move: 'game',
  interest: 'interest',
};

/** How a suggestion looks, and where it is done. What has no look of its own is done by opening a profile. */
export function pickOf({ feature, thread }: TodayItem, t: I18n['t']) {
  const kind = SUGGESTED[feature] ?? 'profile';
  const pick = { ...LOOKS[kind], title: t(`j11b.three.${kind}`), sub: t(`j11b.three.${kind}.sub`) };
  if (kind !== 'reply' || !thread) return pick;
  return { ...pick, title: t('j11b.three.replyTo', { name: thread.name }), path: path`/chat/${thread.id}` };
}
