import { ScrollView, StyleSheet } from 'react-native';
import Animated from 'react-native-reanimated';

import { useI18n } from '@/i18n/use-i18n';
import { riseItem, useRm } from '@/ui/motion';
import { PressableScale, touchSlop } from '@/ui/PressableScale';
import { useTheme } from '@/ui/theme';
import { Txt } from '@/ui/Txt';

import { starterWords } from './starter-words';
import { useOffersStarters, useThreadScope } from './thread-scope';

const MOST = 3;
const HEIGHT = 42;

/** Questions to begin with; a tap puts one into the composer. */
export function Icebreakers() {
  const { c } = useTheme();
  const { lang } = useI18n();
  const rm = useRm();
  const { detail, state } = useThreadScope();
  if (!useOffersStarters() || !detail) return null;

  return (
    <ScrollView
      testID="j5-icebreakers"
      horizontal
      showsHorizontalScrollIndicator={false}
      keyboardShouldPersistTaps="handled"
      style={styles.scroller}
      contentContainerStyle={styles.pills}
    >
      {detail.icebreakers.slice(0, MOST).map((starter, i) => {
        const { label, draft } = starterWords(starter, detail.peer.gender, lang);
        return (
          <Animated.View
            key={`${starter.kind}-${'key' in starter ? starter.key : starter.id}`}
            entering={riseItem(rm, i)}
          >
            <PressableScale
              testID={`j5-ice-${i}`}
              hitSlop={touchSlop(HEIGHT)}
              onPress={() => state.setState({ draft })}
              style={[styles.pill, { borderColor: c.edge }]}
            >
              <Txt size={13.5} lh={21}>
                {label}
              </Txt>
            </PressableScale>
          </Animated.View>
        );
      })}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  scroller: { flexGrow: 0 },
  pills: { gap: 8, paddingHorizontal: 16, paddingTop: 1, paddingBottom: 4 },
  pill: {
    minHeight: HEIGHT,
    justifyContent: 'center',
    paddingHorizontal: 14,
    borderWidth: 1,
    borderRadius: 999,
  },
});
