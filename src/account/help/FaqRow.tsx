import { StyleSheet, View } from 'react-native';
import Animated, { useAnimatedStyle } from 'react-native-reanimated';

import { listed } from '@/i18n/listed';
import { useI18n } from '@/i18n/use-i18n';
import { RowChevron } from '@/ui/glyphs/small-glyphs';
import { TextLink } from '@/ui/links';
import { D, E, fadeIn, useRm } from '@/ui/motion';
import { Hairline } from '@/ui/rows/Hairline';
import { Pressed } from '@/ui/rows/Pressed';
import { Marked } from '@/ui/search/Marked';
import { Txt } from '@/ui/Txt';
import { useTiming } from '@/ui/use-timing';

import type { HelpEntry } from './help-index';

interface FaqRowProps {
  entry: HelpEntry;
  /** A search marks its words and names the category. */
  query?: string;
  open: boolean;
  onPress: () => void;
  /** The answer didn't help. */
  onAsk: () => void;
  last?: boolean;
}

export function FaqRow({ entry, query, open, onPress, onAsk, last }: FaqRowProps) {
  const { t, lang, isRTL } = useI18n();
  const rm = useRm();
  const question = t(entry.question);
  const category = query === undefined ? undefined : t(`j7.help.cat.${entry.category}`);
  const answer = entry.kind === 'help' ? entry : null;

  const turn = useTiming(open ? 1 : 0, { duration: rm ? 0 : D.base, easing: E.move });
  const chevron = useAnimatedStyle(() => ({
    transform: [{ rotate: `${(isRTL ? -90 : 90) * turn.get()}deg` }],
  }));

  return (
    <View>
      <Pressed
        minHeight={53}
        pad={[14, category ? 14 : 8]}
        last
        label={listed(lang, question, category)}
        expanded={answer ? open : undefined}
        onPress={onPress}
        testID={`faq-${entry.key}`}
      >
        <View style={styles.texts}>
          <Marked v="rowLabel" text={question} query={query} />
          {category && (
            <Txt v="meta" color="fg3">
              {category}
            </Txt>
          )}
        </View>
        <Animated.View style={chevron}>
          <RowChevron />
        </Animated.View>
      </Pressed>
      {answer && open && (
        <Animated.View entering={fadeIn(rm)} style={styles.answer}>
          <Txt size={14} color="fg2">
            {t(answer.answer)}
          </Txt>
          <TextLink
            kind="rowAction"
            align="start"
            label={t(answer.topic === 'data_request' ? 'j7.u.help.askData' : 'j7.u.help.ask')}
            onPress={onAsk}
            testID={`faq-ask-${entry.key}`}
          />
        </Animated.View>
      )}
      {!last && <Hairline />}
    </View>
  );
}

const styles = StyleSheet.create({
  texts: { flex: 1, gap: 2 },
  answer: { gap: 6, paddingHorizontal: 14, paddingBottom: 12 },
});
