import { router } from 'expo-router';
import { useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated from 'react-native-reanimated';

import { track } from '@/core/telemetry/analytics';
import { useI18n } from '@/i18n/use-i18n';
import { Card } from '@/ui/Card';
import { Button } from '@/ui/controls/Button';
import { IconButton } from '@/ui/controls/IconButton';
import { DG } from '@/ui/glyphs/glyphs';
import { useLive } from '@/ui/live';
import { fadeIn, useRm } from '@/ui/motion';
import { useTheme } from '@/ui/theme';
import { Txt } from '@/ui/Txt';

import { aboutApi } from './about-api';
import { BookMoonScene } from './BookMoonScene';
import type { Field } from './fields';
import { fieldHref, HUB_HREF } from './links';
import { SuggestionRow } from './SuggestionRow';

const NOTE_MS = 4_000;

const report = (event: 'shown' | 'dismissed') => void aboutApi.cardSeen(event).catch(() => undefined);

/** A card among the people of Discover that names missing facts. */
export function AboutFeedCard({ fields, onDismiss }: { fields: Field[]; onDismiss: () => void }) {
  const { c, dark } = useTheme();
  const { t } = useI18n();
  const [closed, setClosed] = useState(false);

  useEffect(() => {
    track('about_nudge_view');
    report('shown');
  }, []);

  if (closed) return <HiddenNote onRead={onDismiss} />;

  const close = () => {
    report('dismissed');
    setClosed(true);
  };
  const complete = () => {
    track('about_nudge_complete_tap');
    router.navigate(HUB_HREF);
  };

  return (
    <Card
      radius={24}
      padding={18}
      gap={14}
      accessibilityRole="summary"
      accessibilityLabel={t('about.feedcard.title')}
      testID="about-feed-card"
      style={[styles.card, dark && { borderColor: c.edge }]}
    >
      <BookMoonScene size={120} radius={22} />
      <Txt v="section" align="center">
        {t('about.feedcard.title')}
      </Txt>
      <View>
        {fields.map((field) => (
          <SuggestionRow key={field} field={field} onPress={() => router.navigate(fieldHref(field))} />
        ))}
      </View>
      <Button
        kind="outline"
        size={48}
        label={t('about.nudge.cta')}
        onPress={complete}
        testID="about-feed-card-complete"
      />
      <IconButton
        icon={DG.close}
        size={44}
        glyph={20}
        color="fg3"
        label={t('about.feedcard.close')}
        onPress={close}
        testID="about-feed-card-close"
        style={styles.close}
      />
    </Card>
  );
}

function HiddenNote({ onRead }: { onRead: () => void }) {
  const { c } = useTheme();
  const { t } = useI18n();
  const rm = useRm();
  const read = useEffectEvent(onRead);

  useEffect(() => {
    const timer = setTimeout(() => read(), NOTE_MS);
    return () => clearTimeout(timer);
  }, []);

  return (
    <Animated.View
      entering={fadeIn(rm)}
      testID="about-feed-card-dismissed"
      style={[styles.note, { backgroundColor: c.fill }]}
    >
      <Txt v="preview" color="fg2" align="center" aria-live={useLive('polite')}>
        {t('about.feedcard.dismissed')}
      </Txt>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  card: { marginHorizontal: 16, paddingTop: 22 },
  close: { position: 'absolute', top: 8, end: 8 },
  note: { alignSelf: 'center', paddingVertical: 12, paddingHorizontal: 18, borderRadius: 14 },
});
