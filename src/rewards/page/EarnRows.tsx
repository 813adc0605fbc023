import { ChatTextIcon } from 'phosphor-react-native/src/icons/ChatText';
import { UserFocusIcon } from 'phosphor-react-native/src/icons/UserFocus';
import { View } from 'react-native';

import { track } from '@/core/telemetry/analytics';
import type { PointsFeature } from '@/core/wire/points';
import { useI18n } from '@/i18n/use-i18n';
import { DG } from '@/ui/glyphs/glyphs';
import type { GlyphComponent } from '@/ui/Icon';

import { EarnRow } from '../kit/EarnRow';
import { SectionLabel } from '../kit/SectionLabel';
import { leadTo } from '../lead-to';

interface Earner {
  key: 'profile' | 'reply' | 'voice' | 'game';
  feature: PointsFeature;
  icon: GlyphComponent;
  path: string;
}

const EARNERS: Earner[] = [
  {
    key: 'profile',
    feature: 'open_full_profile',
    icon: UserFocusIcon,
    path: '/discover',
  },
  { key: 'reply', feature: 'message_sent', icon: ChatTextIcon, path: '/home' },
  {
    key: 'voice',
    feature: 'voice_note',
    icon: DG.mic,
    path: '/profile/edit?focus=voice',
  },
  { key: 'game', feature: 'game_move', icon: DG.game, path: '/games/this-or-that' },
];

export function EarnRows({ per }: { per: string }) {
  const { t } = useI18n();
  return (
    <View>
      <SectionLabel>{t('j11b.earn.title')}</SectionLabel>
      {EARNERS.map(({ key, feature, icon, path }, i) => (
        <EarnRow
          key={key}
          icon={icon}
          title={t(`j11b.earn.${key}.title`)}
          sub={t(`j11b.earn.${key}.sub`)}
          plus={t('j11b.earn.plus', { n: per })}
          last={i === EARNERS.length - 1}
          onPress={() => {
            track('rewards_earn_row_tap', { feature });
            leadTo(path);
          }}
          testID={`earn-${key}`}
        />
      ))}
    </View>
  );
}
