import { router } from 'expo-router';
import { StyleSheet, View } from 'react-native';
import Animated from 'react-native-reanimated';

import { usePlayHub } from '@/cards/play/play-api';
import { listed } from '@/i18n/listed';
import { useI18n } from '@/i18n/use-i18n';
import { openOnTabStack } from '@/shell/app-paths';
import { Card } from '@/ui/Card';
import { DotSpring } from '@/ui/DotSpring';
import { RowChevron } from '@/ui/glyphs/small-glyphs';
import { labelled } from '@/ui/labelled';
import { rise, useRm } from '@/ui/motion';
import { PressableScale } from '@/ui/PressableScale';
import { Screen } from '@/ui/Screen';
import { useTheme } from '@/ui/theme';
import { Txt } from '@/ui/Txt';

import { GamesHeader } from '../solo/chrome';
import { GameArt } from './GameArt';
import { hubStatus, readyGame, type HubGame } from './hub-status';

const toConversations = () => openOnTabStack('/home');

const GAMES: [HubGame, open: () => void][] = [
  ['glance', () => router.push('/games/glance')],
  ['said', () => router.push('/games/said')],
  ['tot', () => router.push('/games/this-or-that')],
  ['xo', toConversations],
  ['bottle', toConversations],
];

/** All games, those for one and those in a conversation. */
export function GamesHub() {
  const { t } = useI18n();
  const hub = usePlayHub().data;
  const ready = readyGame(hub);
  return (
    <Screen scroll gutter={18} testID="j8-hub">
      <GamesHeader title={t('j8.hub.title')} />
      <Txt size={14} lh={22} color="fg2">
        {t('j8.hub.sub')}
      </Txt>
      {GAMES.map(([game, open], index) => (
        <GameCard
          key={game}
          game={game}
          index={index}
          status={hubStatus(t, game, hub)}
          ready={game === ready}
          onPress={open}
        />
      ))}
    </Screen>
  );
}

interface GameCardProps {
  game: HubGame;
  index: number;
  status: string | null;
  ready: boolean;
  onPress: () => void;
}

function GameCard({ game, index, status, ready, onPress }: GameCardProps) {
  const { c } = useTheme();
  const { t, lang } = useI18n();
  const rm = useRm();
  const title = t(`j8.hub.${game}.title`);
  return (
    <Animated.View entering={rise(rm, { delay: 40 * index })}>
      <PressableScale
        accessibilityRole="link"
        accessibilityLabel={listed(lang, title, status)}
        onPress={onPress}
        testID={`j8-hub-${game}`}
      >
        <Card edged radius={20} padding={12} style={styles.card}>
          <GameArt game={game} index={index} />
          <View style={styles.words}>
            <Txt size={16} lh={25} weight={700}>
              {title}
            </Txt>
            <Txt size={13} lh={20} color="fg2">
              {t(`j8.hub.${game}.line`)}
            </Txt>
            {status && (
              <View style={styles.status}>
                {ready && (
                  <View {...labelled('image', t('j8.hub.ready'))}>
                    <DotSpring size={7} color={c.accent} delay={300 + 40 * index} />
                  </View>
                )}
                <Txt size={12.5} lh={20} color="fg3" testID={`j8-hub-${game}-status`} style={styles.shrinks}>
                  {status}
                </Txt>
              </View>
            )}
          </View>
          <RowChevron size={16} />
        </Card>
      </PressableScale>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  card: { flexDirection: 'row', alignItems: 'center', gap: 14 },
  words: { flex: 1, gap: 2 },
  status: { flexDirection: 'row', alignItems: 'center', gap: 6, marginTop: 2 },
  shrinks: { flexShrink: 1 },
});
