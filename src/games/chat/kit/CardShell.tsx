import type { ReactNode } from 'react';
import { Platform, StyleSheet, View } from 'react-native';
import Animated from 'react-native-reanimated';

import type { ThreadGameKind } from '@/core/wire/games';
import { IconTile } from '@/ui/atoms/IconTile';
import { DgKnock } from '@/ui/glyphs/glyphs';
import { Icon } from '@/ui/Icon';
import { rise, useRm } from '@/ui/motion';
import { useTheme } from '@/ui/theme';
import { Txt } from '@/ui/Txt';

import { gameIcon } from './icons';

/** What the frame of a game is the same in, whatever stands inside. */
export interface Shell {
  kind: ThreadGameKind;
  name: string;
  mine: boolean;
  dashed: boolean;
  /** The summary for the screen reader. */
  label: string;
  testID: string;
}

interface CardShellProps extends Shell {
  sub?: string;
  quiet?: boolean;
  children: ReactNode;
}

export function CardShell({ kind, name, sub, mine, dashed, quiet, label, testID, children }: CardShellProps) {
  const { c } = useTheme();
  const rm = useRm();
  return (
    <Animated.View
      entering={rise(rm)}
      testID={testID}
      accessibilityRole="summary"
      accessibilityLabel={label}
      // TalkBack would read the summary in place of all that the card tells: there the name carries it.
      importantForAccessibility="no"
      style={[
        styles.card,
        { alignSelf: mine ? 'flex-end' : 'flex-start', backgroundColor: c.raised, borderColor: c.edge },
        dashed && { borderStyle: 'dashed', borderColor: c.control },
      ]}
    >
      <DgKnock color="raised">
        <View style={styles.head}>
          <GameTile kind={kind} quiet={quiet} />
          <View style={styles.titles}>
            <Txt
              size={15}
              lh={22}
              weight={800}
              color={quiet ? 'fg2' : 'fg'}
              accessibilityLabel={Platform.OS === 'android' ? label : undefined}
            >
              {name}
            </Txt>
            {sub && (
              <Txt size={12.5} lh={19} color={quiet ? 'fg3' : 'fg2'} testID={`${testID}-sub`}>
                {sub}
              </Txt>
            )}
          </View>
        </View>
        {children}
      </DgKnock>
    </Animated.View>
  );
}

export function GameTile({ kind, quiet }: { kind: ThreadGameKind; quiet?: boolean }) {
  return (
    <IconTile>
      <Icon as={gameIcon(kind)} size={22} color={quiet ? 'fg2' : 'fg'} />
    </IconTile>
  );
}

const styles = StyleSheet.create({
  card: { width: '84%', gap: 12, padding: 14, borderRadius: 20, borderWidth: 1 },
  head: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  titles: { flex: 1 },
});
