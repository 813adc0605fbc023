import { createContext, use, useEffect, useState, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Gesture, GestureDetector } from 'react-native-gesture-handler';
import Animated, { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { scheduleOnRN } from 'react-native-worklets';
import { createStore, useStore } from 'zustand';

import { onMemberLeft } from '@/core/member';
import { announce } from '@/platform/screen-reader';

import { D, DL, E } from '../motion';

import { useCovered } from './cover';
import { ignoreClick } from './drag-click';
import { fingerTravel } from './finger-travel';
import { useMessageLife } from './use-message-life';

export interface BannerItem {
  render: (helpers: { dismiss: () => void }) => ReactNode;
  /** In ms; null = stays until it is sent away. */
  duration?: number | null;
  /** Once, whatever way the banner goes. */
  onDismiss?: () => void;
  /** Read out when the banner comes in. */
  announce?: string;
  /** Distance from the safe area's top and from the sides. */
  edge?: { top: number; side: number };
}

interface Banner extends BannerItem {
  id: number;
  onDismiss: () => void;
}

interface BannerApi {
  /** Takes the place of the banner on screen at once. */
  show: (banner: BannerItem) => void;
  /** Removes the banner on screen at once. */
  hide: () => void;
}

const BannerContext = createContext<BannerApi | null>(null);

export function useBanner(): BannerApi {
  const banners = use(BannerContext);
  if (!banners) throw new Error('useBanner outside BannerHost');
  return banners;
}

function createBanners() {
  const stage = createStore<{ current: Banner | null }>(() => ({ current: null }));
  let count = 0;

  function replace(banner: Banner | null) {
    const { current } = stage.getState();
    stage.setState({ current: banner });
    current?.onDismiss();
  }

  return {
    stage,
    show(item: BannerItem) {
      let told = false;
      const onDismiss = () => {
        if (told) return;
        told = true;
        item.onDismiss?.();
      };
      replace({ ...item, id: ++count, onDismiss });
    },
    hide: () => replace(null),
    /** The exit of this banner has played. */
    done(id: number) {
      if (stage.getState().current?.id === id) replace(null);
    },
  };
}

export function BannerHost({ children }: { children: ReactNode }) {
  const [banners] = useState(createBanners);
  useEffect(() => banners.hide, [banners]);
  useEffect(() => onMemberLeft(banners.hide), [banners]);
  return (
    <BannerContext value={banners}>
      {children}
      <BannerLayer banners={banners} />
    </BannerContext>
  );
}

function BannerLayer({ banners }: { banners: ReturnType<typeof createBanners> }) {
  const { current } = useStore(banners.stage);
  const covered = useCovered();
  if (!current || covered) return null;
  return <BannerView key={current.id} banner={current} onDone={banners.done} />;
}

/** A drag up this far or fast, in points and points a second, sends the banner away. */
const SWIPE = { up: 24, speed: 500 };

function BannerView({ banner, onDone }: { banner: Banner; onDone: (id: number) => void }) {
  const insets = useSafeAreaInsets();
  const touchedAt = useSharedValue(0);
  const { top, side } = banner.edge ?? { top: 8, side: 16 };

  const { timer, opacity, y, leaving, leave } = useMessageLife({
    dy: -DL.banner.dy,
    enterMs: DL.banner.in,
    holdMs: banner.duration === undefined ? DL.banner.visible : banner.duration,
    onEnter: () => banner.announce && announce(banner.announce),
    onLeave: banner.onDismiss,
    onGone: () => onDone(banner.id),
  });
  const hold = () => timer.pause();
  const letGo = () => void timer.resume();
  const dismiss = () => leave();

  const pan = Gesture.Pan()
    .enabled(!leaving)
    .onBegin((event) => {
      touchedAt.set(event.absoluteY);
      scheduleOnRN(hold);
    })
    .onUpdate((event) =>
      y.set(Math.min(0, fingerTravel(event.translationY, event.absoluteY - touchedAt.get()))),
    )
    .onEnd((event, finished) => {
      ignoreClick();
      const away = y.get() < -SWIPE.up || event.velocityY < -SWIPE.speed;
      if (finished && away) scheduleOnRN(dismiss);
      else y.set(withTiming(0, { duration: D.fast, easing: E.move }));
    })
    .onFinalize(() => scheduleOnRN(letGo));

  const moving = useAnimatedStyle(() => ({
    opacity: opacity.get(),
    transform: [{ translateY: y.get() }],
  }));

  return (
    <View pointerEvents="box-none" style={styles.layer}>
      <GestureDetector gesture={pan}>
        <Animated.View style={[styles.box, { top: insets.top + top, start: side, end: side }, moving]}>
          {banner.render({ dismiss })}
        </Animated.View>
      </GestureDetector>
    </View>
  );
}

const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, zIndex: 1000, elevation: 1000 },
  box: { position: 'absolute' },
});
