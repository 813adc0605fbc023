import { router, useIsFocused } from 'expo-router';
import { useRef, useState } from 'react';
import { View } from 'react-native';

import { lastTouchPoint, msSinceInput } from '@/core/presence';
import { useRealtimeEvent } from '@/core/realtime';
import { track } from '@/core/telemetry/analytics';
import { useOnline } from '@/core/use-online';
import type { PointsSummary } from '@/core/wire/points';
import { useI18n } from '@/i18n/use-i18n';
import { feedback } from '@/ui/feedback';
import { useRm } from '@/ui/motion';

import { PointsChip } from './PointsChip';
import { EarnRide, type Ride } from './EarnRide';
import { usePointsSummary } from './points-api';
import { chipBalance, stationProgress } from './points-math';
import { useHollow } from './run';

/** After this long an earning has nothing to do with the last touch. */
const TOUCH_COUNTS_MS = 10_000;
/** From the chip's start edge to the middle of its glyph. */
const LANDING_INSET = 17;

interface Flight extends Ride {
  key: number;
  /** What the chip shows until the dot lands. */
  before: PointsSummary;
}

/** The member's points in the header of a tab. */
export function HeaderPointsChip({ testID = 'points-chip' }: { testID?: string }) {
  const { data } = usePointsSummary();
  return data?.enabled ? <LiveChip summary={data} testID={testID} /> : null;
}

function LiveChip({ summary, testID }: { summary: PointsSummary; testID: string }) {
  const { isRTL } = useI18n();
  const rm = useRm();
  const focused = useIsFocused();
  const online = useOnline();
  const chip = useRef<View>(null);
  const [flight, setFlight] = useState<Flight | null>(null);
  const hollow = useHollow(summary.run);

  useRealtimeEvent('points', (event) => {
    if (event.type !== 'earned') return;
    const from = lastTouchPoint();
    if (!from || !focused || rm || msSinceInput() > TOUCH_COUNTS_MS) return;
    chip.current?.measureInWindow((x, y, width, height) => {
      if (!width) return;
      const to = { x: x + (isRTL ? width - LANDING_INSET : LANDING_INSET), y: y + height / 2 };
      setFlight({ from, to, amount: event.amount, key: Date.now(), before: summary });
      track('points_earn_shown');
    });
  });

  const shown = flight?.before ?? summary;
  return (
    <View ref={chip} collapsable={false}>
      <PointsChip
        quiet
        balance={chipBalance(shown)}
        progress={stationProgress(shown)}
        state={!online ? 'offline' : hollow ? 'hollow' : 'default'}
        onPress={() => {
          track('points_chip_tap');
          router.push('/points');
        }}
        testID={testID}
      />
      {flight && (
        <EarnRide
          key={flight.key}
          from={flight.from}
          to={flight.to}
          amount={flight.amount}
          onDone={() => {
            setFlight(null);
            feedback('earn');
          }}
        />
      )}
    </View>
  );
}
