import { router, useLocalSearchParams } from 'expo-router';
import { useRef, useState } from 'react';
import { ScrollView, StyleSheet, View, type LayoutRectangle } from 'react-native';
import Animated from 'react-native-reanimated';

import { track } from '@/core/telemetry/analytics';
import { FAQ_KEYS, faqKeyOf, type FaqKey } from '@/i18n/faq-keys';
import { useI18n } from '@/i18n/use-i18n';
import { PushedHeader } from '@/ui/controls/headers';
import { Dg } from '@/ui/glyphs/glyphs';
import { DownChevron, RowChevron } from '@/ui/glyphs/small-glyphs';
import { gradient } from '@/ui/gradient';
import { riseItem, useRm } from '@/ui/motion';
import { PressableScale } from '@/ui/PressableScale';
import { Screen } from '@/ui/Screen';
import { useTheme } from '@/ui/theme';
import { Txt } from '@/ui/Txt';
import { useLargeText } from '@/ui/use-large-text';

import { Paused } from '../Paused';
import { usePointsSummary } from '../points-api';
import { ruleSlots } from '../wording';
import { Hero } from './Hero';
import { Question } from './Question';

/** Less than this below the edge is no reason to scroll. */
const SLACK = 24;
/** Height of the button to further questions, which lies over the answers. */
const PILL = 52;

/** What members ask about points, answered by the rules that hold now. */
export function RewardsFaq() {
  const { c, dark } = useTheme();
  const { t, lang } = useI18n();
  const rm = useRm();
  const large = useLargeText();
  const { open: asked } = useLocalSearchParams<{ open?: string }>();
  const [open, setOpen] = useState<FaqKey | null>(() => FAQ_KEYS.find((key) => key === asked) ?? null);
  const summary = usePointsSummary().data;
  const slots = summary && ruleSlots(summary.rules, lang);

  const list = useRef<ScrollView>(null);
  const measures = useRef({ height: 0, content: 0, offset: 0 });
  /** Opened just now: its answer is to be seen. */
  const unseen = useRef<LayoutRectangle>(null);
  const [more, setMore] = useState(false);
  function measure(changed: Partial<typeof measures.current>) {
    const { height, content, offset } = Object.assign(measures.current, changed);
    setMore(height > 0 && content - height - offset > SLACK);
    const row = unseen.current;
    if (!row || !height || content < row.y + row.height) return;
    unseen.current = null;
    const below = row.y + row.height + PILL - height;
    if (below > offset) list.current?.scrollTo({ y: Math.min(row.y, below), animated: !rm });
  }

  function toggle(key: FaqKey) {
    if (open !== key) track('faq_open', { q: faqKeyOf(key) });
    setOpen(open === key ? null : key);
  }

  function openTicket() {
    track('faq_ask_tap');
    track('faq_ticket_tap');
    const about = open && { faq: faqKeyOf(open) };
    router.push({ pathname: '/help/new', params: { topic: 'points', source: 'faq', ...about } });
  }

  if (summary?.enabled === false) {
    return (
      <Screen testID="points-faq">
        <PushedHeader title={t('j11b.faq.title')} />
        <Paused />
      </Screen>
    );
  }
  const ticket = t('j11b.faq.ticket');
  return (
    <Screen
      gap={10}
      testID="points-faq"
      footer={
        <PressableScale
          accessibilityRole="link"
          accessibilityLabel={ticket}
          onPress={openTicket}
          testID="faq-ticket"
          style={[styles.ticket, { borderColor: dark ? c.edge : c.fg }]}
        >
          <Dg name="ticket" size={22} />
          <Txt v="rowLabel" style={styles.fill}>
            {ticket}
          </Txt>
          <RowChevron size={16} />
        </PressableScale>
      }
    >
      <PushedHeader title={t('j11b.faq.title')} />
      {!large && <Hero />}
      <View style={styles.fill}>
        <ScrollView
          ref={list}
          onLayout={({ nativeEvent }) => measure({ height: nativeEvent.layout.height })}
          onContentSizeChange={(_, content) => measure({ content })}
          onScroll={({ nativeEvent }) => measure({ offset: nativeEvent.contentOffset.y })}
          scrollEventThrottle={64}
          contentContainerStyle={styles.questions}
        >
          {FAQ_KEYS.map((key, index) => (
            <Animated.View
              key={key}
              entering={riseItem(rm, index)}
              onLayout={({ nativeEvent }) => {
                if (open !== key) return;
                unseen.current = nativeEvent.layout;
                measure({});
              }}
            >
              <Question
                name={key}
                // An answer with open places would be read out as it stands.
                answer={slots ? t(`j11b.faq.a.${key}`, slots) : ''}
                open={open === key}
                onToggle={() => toggle(key)}
              />
            </Animated.View>
          ))}
        </ScrollView>
        {more && (
          <View aria-hidden style={[styles.fade, gradient(`linear-gradient(${c.canvas}00, ${c.canvas})`)]} />
        )}
        {more && open && (
          <PressableScale
            accessibilityLabel={t('j11b.faq.more')}
            onPress={() => list.current?.scrollToEnd({ animated: !rm })}
            testID="faq-more"
            style={[styles.more, { backgroundColor: c.raised, borderColor: c.edge }]}
          >
            <DownChevron size={14} />
            <Txt size={13} weight={600}>
              {t('j11b.faq.more')}
            </Txt>
          </PressableScale>
        )}
      </View>
    </Screen>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  questions: { paddingBottom: 20 },
  fade: { position: 'absolute', bottom: 0, start: 0, end: 0, height: 48, pointerEvents: 'none' },
  more: {
    position: 'absolute',
    bottom: 8,
    alignSelf: 'center',
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    minHeight: 36,
    paddingHorizontal: 14,
    borderRadius: 999,
    borderWidth: 1,
  },
  ticket: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    minHeight: 50,
    paddingHorizontal: 14,
    borderRadius: 16,
    borderWidth: 1,
  },
});
