import { router } from 'expo-router';
import { useState } from 'react';
import { Platform, StyleSheet, View, type LayoutChangeEvent } from 'react-native';

import { LocationBanner } from '@/discover/location/LocationBanner';
import { cityIn, nameIn } from '@/i18n/labels';
import { useI18n } from '@/i18n/use-i18n';
import { useScreenshotGuard } from '@/safety/screenshot-guard';
import { shotGuardOf } from '@/safety/shot-rules';
import { NetworkErrorView } from '@/shell/NetworkErrorView';
import { useHardwareBack } from '@/shell/use-hardware-back';
import { OutOfReach } from '@/ui/OutOfReach';
import { useTabReselect } from '@/ui/tab-reselect';
import { useTheme } from '@/ui/theme';

import { NearbyMap } from './drawn/NearbyMap';
import { NearbyLiveMap } from './live/NearbyLiveMap';
import { NearbyHeader } from './NearbyHeader';
import { useSpotPeople } from './nearby-queries';
import { isEmpty, peekOf, peopleOf } from './page-state';
import { NearbySheet } from './sheet/NearbySheet';
import { PeopleHead } from './sheet/PeopleHead';
import { SheetBody } from './sheet/SheetBody';
import { SpotHead } from './sheet/spot';
import { useNearbyLocation } from './use-nearby-location';
import { useNearbyPage } from './use-nearby-page';
import { useOpenings } from './use-openings';

/** The tab with the city's favourite places on a map, and the people around in a sheet over it. */
export function Nearby() {
  const { c } = useTheme();
  const { lang } = useI18n();
  const [screen, setScreen] = useState({ width: 0, height: 0 });
  const [headerHeight, setHeaderHeight] = useState(0);
  const [selected, setSelected] = useState<number | null>(null);
  const [expanded, setExpanded] = useState(false);
  const [head, setHead] = useState(0);
  const [body, setBody] = useState(0);
  /** The page on which the live map failed, by its time: the next one may do better. */
  const [liveFailedAt, setLiveFailedAt] = useState<number>();
  const [liveShown, setLiveShown] = useState(false);

  const measured = headerHeight > 0 && screen.height > 0;
  const area = { width: screen.width, height: measured ? screen.height - headerHeight : 0 };
  const { page, at, box, own, manual, view, failed, error, refetch } = useNearbyPage(area);
  const { banner, act } = useNearbyLocation(page);
  const openings = useOpenings({ page, at, refetch, onLimit: () => setExpanded(false) });
  const { limit } = openings;

  const spot = [...(page?.spots ?? []), ...(page?.live?.places ?? [])].find(({ id }) => id === selected);
  const spotPeople = useSpotPeople(spot?.id ?? null);
  const people = peopleOf(page);
  const loading = view === 'skeleton';
  const empty = isEmpty(page) && !limit;
  const city = page?.city ? nameIn(lang, page.city) : cityIn(lang, own);

  const raised = expanded && !spot;
  const headed = spot !== undefined || !empty || loading || failed;
  const peek = peekOf({
    head: headed ? head : 0,
    body,
    full: area.height,
    spot: spot !== undefined,
    manual,
    loading,
    empty: empty && !failed,
  });
  const deselect = () => setSelected(null);
  function toggle(id: number) {
    openings.people.giveUp();
    setSelected((before) => (before === id ? null : id));
  }
  const stepBack = () => (spot ? deselect() : setExpanded(false));
  useHardwareBack(stepBack, expanded || spot !== undefined);
  useTabReselect('nearby', () => (spot || expanded ? stepBack() : refetch()));

  const pictured = shotGuardOf(spot ? (spotPeople.data ?? []) : raised ? people : people.slice(0, 1));
  const shotNotice = useScreenshotGuard(pictured.protect, pictured.name);

  const live = page?.live && at !== liveFailedAt ? page.live : null;
  /** Without a page yet, the live map loads ahead. */
  const showsLive = live !== null || (!page && !failed);

  const measure =
    (keep: (size: { width: number; height: number }) => void) =>
    ({ nativeEvent: { layout } }: LayoutChangeEvent) => {
      // A screen that is put away measures nothing.
      if (layout.height > 0) keep({ width: Math.round(layout.width), height: Math.round(layout.height) });
    };

  return (
    <View testID="nearby" onLayout={measure(setScreen)} style={[styles.fill, { backgroundColor: c.canvas }]}>
      <NearbyHeader city={city} manual={manual} onLayout={measure(({ height }) => setHeaderHeight(height))} />
      {view === 'network' ? (
        <View style={styles.fill}>
          <NetworkErrorView error={error} onRetry={refetch} testID="nearby-error" />
        </View>
      ) : (
        <View style={[styles.area, clipped]}>
          <OutOfReach when={liveShown} style={box}>
            <NearbyMap
              data={page}
              box={box}
              covered={peek - (area.height - box.height)}
              loading={loading}
              selected={selected}
              onSpot={toggle}
            />
          </OutOfReach>
          {showsLive && (
            <NearbyLiveMap
              // A failed one is of no more use, also when the next page comes at that very moment.
              key={liveFailedAt}
              live={live}
              selected={selected}
              inset={peek}
              onSpot={toggle}
              onClear={deselect}
              onFailed={() => setLiveFailedAt(at)}
              onShown={setLiveShown}
            />
          )}
          {banner && (
            <View style={styles.banner}>
              <LocationBanner key={banner} kind={banner} city={city} onAction={act} />
            </View>
          )}
          {measured && (
            <NearbySheet
              full={area.height}
              peek={peek}
              expanded={raised}
              locked={spot !== undefined}
              onExpanded={setExpanded}
              head={
                headed && (
                  <View onLayout={measure(({ height }) => setHead(height))}>
                    {spot ? (
                      <SpotHead spot={spot} onClose={deselect} />
                    ) : (
                      <PeopleHead
                        expanded={raised}
                        canExpand={!loading && people.length > 1}
                        onExpand={() => setExpanded(true)}
                        onMap={() => setExpanded(false)}
                      />
                    )}
                  </View>
                )
              }
              body={
                <SheetBody
                  page={page}
                  city={city}
                  manual={manual}
                  loading={loading}
                  failed={failed}
                  limit={limit}
                  empty={empty}
                  refetch={refetch}
                  expanded={raised}
                  onHeight={setBody}
                  people={openings.people}
                  onAddPlace={() => router.push({ pathname: '/profile/edit', params: { focus: 'places' } })}
                  spot={spot && { id: spot.id, people: spotPeople, onLimit: openings.noteLimit }}
                />
              }
            />
          )}
        </View>
      )}
      {shotNotice}
    </View>
  );
}

/** A browser scrolls what is merely hidden: here the lowered sheet, to a touched pin or the next focus. */
const clipped = Platform.OS === 'web' && ({ overflow: 'clip' } as object);

const styles = StyleSheet.create({
  fill: { flex: 1 },
  area: { flex: 1, overflow: 'hidden' },
  banner: { position: 'absolute', top: 0, start: 18, end: 18 },
});
