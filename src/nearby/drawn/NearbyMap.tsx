import { useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, { useAnimatedStyle } from 'react-native-reanimated';

import type { NearbyPage, NearbySpot } from '@/core/wire/nearby';
import { nameIn } from '@/i18n/labels';
import { useI18n } from '@/i18n/use-i18n';
import { PLACE_ICON, placeKind } from '@/profile-setup/options';
import { Icon } from '@/ui/Icon';
import { LeftToRight } from '@/ui/LeftToRight';
import { D, E, fadeIn, rise, stagger, useRm } from '@/ui/motion';
import { PressableScale } from '@/ui/PressableScale';
import { useTheme } from '@/ui/theme';
import { useTiming } from '@/ui/use-timing';

import { lengthToBox, PIN, PIN_SHADOW, ringPills, separatePins, toBox, type Box } from '../map-model';
import { PlaceholderMap } from './PlaceholderMap';
import { Rings } from './Rings';

/** The map goes on beneath the sheet's round corners. */
const BELOW = 28;
/** Least distance of a selected pin from the sheet. */
const IN_VIEW = 30;

interface NearbyMapProps {
  data: NearbyPage | undefined;
  box: Box;
  /** How much of the box's bottom the sheet covers at the moment. */
  covered?: number;
  /** The first page is under way. */
  loading: boolean;
  selected: number | null;
  onSpot: (id: number) => void;
}

/** The city as the app draws it, without real streets. A map never mirrors. */
export function NearbyMap({ data, box, covered = 0, loading, selected, onSpot }: NearbyMapProps) {
  const { c, dark } = useTheme();
  const { t } = useI18n();
  const rm = useRm();
  const pins = useMemo(() => placedPins(data, box), [data, box]);
  const rings = data?.mode === 'bands' && data.area && { area: data.area, map: data.map, box };

  const chosen = pins.find(({ id }) => id === selected);
  const lift = chosen ? Math.max(0, chosen.y + IN_VIEW - (box.height - covered)) : 0;
  const lifted = useTiming(lift, { duration: rm ? 0 : D.base, easing: E.move });
  const place = useAnimatedStyle(() => ({ transform: [{ translateY: -lifted.get() }] }));

  if (!box.width) return null;
  if (loading)
    return (
      <View
        testID="nearby-map-loading"
        style={[StyleSheet.absoluteFill, styles.loading, { backgroundColor: dark ? c.raised : c.well }]}
      />
    );
  return (
    <LeftToRight
      testID="nearby-map"
      accessibilityLabel={t('j4.nearby.mapLabel')}
      style={StyleSheet.absoluteFill}
    >
      <Animated.View style={[StyleSheet.absoluteFill, place]}>
        <Animated.View entering={fadeIn(rm)}>
          <PlaceholderMap width={box.width} height={box.height + BELOW} />
        </Animated.View>
        {rings && <Rings {...rings} part="circles" />}
        {pins.map((pin, index) => (
          <Pin key={pin.id} {...pin} index={index} selected={pin.id === selected} onSpot={onSpot} />
        ))}
        {rings && <Rings {...rings} part="pills" />}
      </Animated.View>
    </LeftToRight>
  );
}

function placedPins(data: NearbyPage | undefined, box: Box): NearbySpot[] {
  if (!data) return [];
  const { spots, map, mode, area } = data;
  const labels =
    mode === 'bands' && area
      ? ringPills(
          toBox(area, map, box),
          area.rings.map(({ r }) => lengthToBox(r, map, box)),
          box,
        )
      : [];
  return separatePins(
    spots.map((spot) => toBox(spot, map, box)),
    box,
    undefined,
    undefined,
    labels,
  );
}

interface PinProps extends NearbySpot {
  index: number;
  selected: boolean;
  onSpot: (id: number) => void;
}

function Pin({ index, selected, onSpot, ...spot }: PinProps) {
  const { c, dark } = useTheme();
  const { lang } = useI18n();
  const rm = useRm();
  const ground = selected ? c.fg : dark ? c.canvas : c.raised;
  return (
    <Animated.View
      entering={rise(rm, { delay: D.base + stagger(index) })}
      style={[styles.place, { left: spot.x - PIN / 2, top: spot.y - PIN / 2 }]}
    >
      <PressableScale
        accessibilityLabel={nameIn(lang, spot)}
        accessibilityState={{ selected }}
        onPress={() => onSpot(spot.id)}
        hitSlop={4}
        testID={`spot-${spot.id}`}
        style={[styles.pin, { backgroundColor: ground, borderColor: selected ? c.fg : c.edge }]}
      >
        <Icon as={PLACE_ICON[placeKind(spot.kind)]} size={20} color={selected ? 'canvas' : 'fg'} />
      </PressableScale>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  loading: { bottom: -BELOW, opacity: 0.6 },
  place: { position: 'absolute' },
  pin: {
    width: PIN,
    height: PIN,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderRadius: PIN / 2,
    boxShadow: PIN_SHADOW,
  },
});
