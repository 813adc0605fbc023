import { useRef, useState, type ReactNode } from 'react';
import { Dimensions, Platform, Pressable, StyleSheet, View } from 'react-native';
import Animated, {
  interpolate,
  useAnimatedScrollHandler,
  useAnimatedStyle,
  useSharedValue,
  type SharedValue,
} from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';

import type { CardPhoto } from '@/core/wire/discover';
import { useI18n } from '@/i18n/use-i18n';
import { useScrollRest } from '@/platform/view/use-scroll-rest';
import { feedback } from '@/ui/feedback';
import { gradient } from '@/ui/gradient';
import { useRm } from '@/ui/motion';
import { Photo } from '@/ui/Photo';
import { useSettled } from '@/ui/search/use-settled';
import { onPhoto, useTheme } from '@/ui/theme';

import { ArcDots } from './ArcDots';
import { Sparkle, type TapPoint } from './Sparkle';

/** What a card and a person's screen leave free on either side. */
const MARGIN = 18;
const LINGER_MS = 900;

interface PhotoCarouselProps {
  photos: CardPhoto[];
  /** Without one it fills the view it stands in. */
  height?: number;
  onOpen?: (index: number) => void;
  onInterest?: (photo: CardPhoto, index: number, point: TapPoint | null) => void;
  chosenId?: string;
  /** Whether it is on screen. */
  active?: boolean;
  testID?: string;
}

export function PhotoCarousel({
  photos,
  height,
  onOpen,
  onInterest,
  chosenId,
  active = true,
  testID,
}: PhotoCarouselProps) {
  const { c } = useTheme();
  const { t, isRTL } = useI18n();
  // Mostly right, which saves drawing it a second time.
  const [width, setWidth] = useState(() => Dimensions.get('window').width - 2 * MARGIN);
  const [index, setIndex] = useState(0);
  const current = photos.at(index);
  const lingers = useSettled(active, LINGER_MS, false);

  return (
    <View
      testID={testID}
      // A covered screen measures nothing in a browser.
      onLayout={({ nativeEvent: { layout } }) => setWidth(layout.width || width)}
      style={[styles.box, { backgroundColor: c.well }, height ? { height } : StyleSheet.absoluteFill]}
    >
      <Pager
        photos={photos}
        width={width}
        index={index}
        lingers={lingers}
        onOpen={onOpen}
        onIndex={setIndex}
      />
      {photos.length > 1 && (
        <View
          aria-hidden
          style={[
            styles.dots,
            gradient(`linear-gradient(transparent, ${onPhoto.veil})`),
            isRTL && styles.mirrored,
          ]}
        >
          <ArcDots count={photos.length} index={index} />
        </View>
      )}
      {onInterest && current && (
        <Sparkle
          on="photo"
          label={t('j4.card.interestedPhoto')}
          chosen={chosenId === current.id}
          onPress={(point) => onInterest(current, index, point)}
          testID={testID}
        />
      )}
    </View>
  );
}

interface PagerProps extends Pick<PhotoCarouselProps, 'photos' | 'onOpen'> {
  width: number;
  index: number;
  /** The member stays with this person, and may want the second photo. */
  lingers: boolean;
  onIndex: (index: number) => void;
}

function Pager({ photos, width, index, lingers, onIndex, onOpen }: PagerProps) {
  const { t, isRTL } = useI18n();
  const rm = useRm();
  // The phone pages well only from the left, so there the list is mirrored and each photo mirrored back.
  // A browser would fling a mirrored list the wrong way; it pages from the right itself, with offsets below 0.
  const mirrors = isRTL && Platform.OS !== 'web';
  const list = useRef<Animated.ScrollView>(null);
  // Most cards are passed without a look at their other photos.
  const [paged, setPaged] = useState(false);
  const drawn = paged ? photos.length : lingers ? 2 : 1;

  const offset = useSharedValue(0);
  const onScroll = useAnimatedScrollHandler(({ contentOffset }) => {
    const x = Math.abs(contentOffset.x);
    if (x > 0 && offset.get() === 0) scheduleOnRN(setPaged, true);
    offset.set(x);
  });
  const settle = (page: number) => {
    onIndex(page);
    setPaged(true);
    feedback('select');
  };
  const resting = useScrollRest(list, (x) => settle(Math.round(Math.abs(x) / width)), 'x');

  function act(action: string) {
    if (action === 'activate') return onOpen?.(index);
    const page = index + (action === 'increment' ? 1 : -1);
    if (!photos[page]) return;
    list.current?.scrollTo({ x: page * width, animated: !rm });
    settle(page);
  }

  return (
    <View
      accessible
      accessibilityRole="adjustable"
      accessibilityLabel={t('j4.card.photos')}
      aria-valuetext={t('j4.card.photoOf', { n: index + 1, total: photos.length })}
      accessibilityActions={[{ name: 'increment' }, { name: 'decrement' }, { name: 'activate' }]}
      onAccessibilityAction={({ nativeEvent }) => act(nativeEvent.actionName)}
      style={[styles.fill, mirrors && [styles.mirrored, { direction: 'ltr' }]]}
    >
      <Animated.ScrollView
        {...resting}
        ref={list}
        horizontal
        pagingEnabled
        showsHorizontalScrollIndicator={false}
        onScroll={onScroll}
        scrollEventThrottle={16}
      >
        {photos.map(({ id, url }, page) =>
          page >= drawn ? (
            <View key={id} collapsable={false} style={{ width }} />
          ) : (
            <Pressable
              key={id}
              accessibilityRole="imagebutton"
              accessibilityLabel={t('j4.card.photoOf', { n: page + 1, total: photos.length })}
              importantForAccessibility="no"
              disabled={!onOpen}
              onPress={() => onOpen?.(page)}
              style={{ width, height: '100%' }}
            >
              <Dimming page={page} width={width} offset={offset}>
                <Photo uri={url} recyclingKey={id} style={mirrors && styles.mirrored} />
              </Dimming>
            </Pressable>
          ),
        )}
      </Animated.ScrollView>
    </View>
  );
}

interface DimmingProps {
  page: number;
  width: number;
  offset: SharedValue<number>;
  children: ReactNode;
}

/** A page pales as it leaves the middle. */
function Dimming({ page, width, offset, children }: DimmingProps) {
  const dimmed = useAnimatedStyle(() => ({
    opacity: interpolate(Math.abs(offset.get() / width - page), [0, 0.15, 1], [1, 0.9, 0.55], 'clamp'),
  }));
  return <Animated.View style={[styles.fill, dimmed]}>{children}</Animated.View>;
}

const styles = StyleSheet.create({
  box: { borderRadius: 22, overflow: 'hidden' },
  fill: { flex: 1 },
  mirrored: { transform: [{ scaleX: -1 }] },
  // On a shade of their own, or a light photo would swallow them.
  dots: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    paddingTop: 30,
    paddingBottom: 6,
    alignItems: 'center',
    pointerEvents: 'none',
  },
});
