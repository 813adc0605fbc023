import { CoinsIcon } from 'phosphor-react-native/src/icons/Coins';
import { DotsThreeIcon } from 'phosphor-react-native/src/icons/DotsThree';
import { DownloadSimpleIcon } from 'phosphor-react-native/src/icons/DownloadSimple';
import { UserCircleIcon } from 'phosphor-react-native/src/icons/UserCircle';

import { SUPPORT_MEMBER_TOPICS, type SupportCategory, type SupportMemberTopic } from '@/core/wire/support';
import type { TextKey } from '@/i18n/translate';
import { lineGlyph, type GlyphComponent } from '@/ui/Icon';

export const TOPIC_ICONS: Record<SupportMemberTopic, GlyphComponent> = {
  points: CoinsIcon,
  account: UserCircleIcon,
  data_request: DownloadSimpleIcon,
  other: lineGlyph(DotsThreeIcon),
};

/** The service has more topics than members choose from. */
export function topicName(topic: SupportCategory): TextKey {
  return `j7.ticket.topic.${SUPPORT_MEMBER_TOPICS.find((each) => each === topic) ?? 'other'}`;
}
