import { useLocalSearchParams } from 'expo-router';
import { StatusBar } from 'expo-status-bar';
import { useEffect, useEffectEvent, useState } from 'react';
import { Platform, StyleSheet, useWindowDimensions, View } from 'react-native';
import { GestureDetector } from 'react-native-gesture-handler';
import Animated from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { usePersonProfile } from '@/core/deck/discover-api';
import { useFeed } from '@/core/deck/feed-store';
import { useHint } from '@/core/hints';
import { useI18n } from '@/i18n/use-i18n';
import { useScreenshotGuard } from '@/safety/screenshot-guard';
import { IconButton } from '@/ui/controls/IconButton';
import { DG } from '@/ui/glyphs/glyphs';
import { gradient } from '@/ui/gradient';
import { labelled } from '@/ui/labelled';
import { fadeIn, useRm } from '@/ui/motion';
import { Photo, usePrefetched } from '@/ui/Photo';
import { cameraGround, onPhoto } from '@/ui/theme';
import { Txt } from '@/ui/Txt';

import { useLeave } from '../use-leave';
import { ProgressWordmark } from './ProgressWordmark';
import { useZoom } from './use-zoom';

/** A tap in this share of the width, from the start edge, leads to the photo before. */
const BACK_SHARE = 0.35;

/** One person's photos on the whole screen. */
export function ImageViewer() {
  const { id, i, from } = useLocalSearchParams<{ id?: string; i?: string; from?: string }>();
  const { t, isRTL } = useI18n();
  const { width } = useWindowDimensions();
  const leave = useLeave();

  // The person's own screen has newer photos than the deck's card, and newer addresses of them.
  const held = useFeed((feed) => feed.cards.find((card) => card.id === id && from !== 'person'));
  const fetched = usePersonProfile(held ? null : (id ?? null)).data;
  const person = held ?? fetched;
  const photos = person?.photos ?? [];
  const notice = useScreenshotGuard(!!person?.screenshotProtect, person?.firstName);

  const [index, setIndex] = useState(Math.max(0, Math.trunc(Number(i)) || 0));
  usePrefetched(photos[index + 1]?.url);
  const turn = (by: 1 | -1) => {
    if (photos.length) setIndex((at) => Math.max(0, Math.min(photos.length - 1, at + by)));
  };
  const zoom = useZoom((x) => turn((isRTL ? width - x : x) < BACK_SHARE * width ? -1 : 1));
  const place = { n: index + 1, total: photos.length };

  return (
    <View testID="viewer" style={styles.screen}>
      <StatusBar style="light" />
      <GestureDetector gesture={zoom.gesture}>
        <View
          {...labelled(Platform.OS === 'android' ? 'adjustable' : 'image', t('j4.card.photoOf', place))}
          accessibilityActions={[{ name: 'increment' }, { name: 'decrement' }]}
          onAccessibilityAction={({ nativeEvent }) => turn(nativeEvent.actionName === 'increment' ? 1 : -1)}
          collapsable={false}
          style={StyleSheet.absoluteFill}
        >
          <Animated.View testID="viewer-photo" style={[StyleSheet.absoluteFill, zoom.style]}>
            <Photo uri={photos[index]?.url} />
          </Animated.View>
        </View>
      </GestureDetector>
      <View style={[styles.veil, gradient(`linear-gradient(${onPhoto.veil} 60%, transparent)`)]}>
        <ProgressWordmark {...place} />
      </View>
      <IconButton
        icon={DG.close}
        variant="close"
        label={t('common.close')}
        onPress={leave}
        testID="viewer-close"
        style={styles.close}
      />
      {photos.length > 0 && <PinchHint />}
      {notice}
    </View>
  );
}

/** Shown on one visit only, and then for all of it. */
function PinchHint() {
  const { t } = useI18n();
  const rm = useRm();
  const { bottom } = useSafeAreaInsets();
  const hint = useHint('viewer.pinch');
  const [shown, setShown] = useState(false);
  if (hint.show && !shown) setShown(true);
  const dismiss = useEffectEvent(hint.dismiss);
  useEffect(() => {
    if (shown) dismiss();
  }, [shown]);

  if (!shown) return null;
  return (
    <Animated.View entering={fadeIn(rm)} style={[styles.hint, { bottom: Math.max(36, bottom + 12) }]}>
      <Txt v="pill" color={onPhoto.mark}>
        {t('j4.viewer.pinch')}
      </Txt>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: cameraGround, overflow: 'hidden' },
  veil: { height: 170, paddingTop: 50, alignItems: 'center', pointerEvents: 'none' },
  close: { position: 'absolute', top: 56, start: 14 },
  hint: {
    position: 'absolute',
    alignSelf: 'center',
    paddingHorizontal: 14,
    paddingVertical: 8,
    borderRadius: 999,
    backgroundColor: onPhoto.control,
    pointerEvents: 'none',
  },
});
