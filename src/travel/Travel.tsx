import { AirplaneTiltIcon } from 'phosphor-react-native/src/icons/AirplaneTilt';
import { CalendarBlankIcon } from 'phosphor-react-native/src/icons/CalendarBlank';
import { useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';

import { useFeed } from '@/core/deck/feed-store';
import { useMyLocation } from '@/core/location-api';
import type { City, Travel as Trip } from '@/core/wire/location';
import { CityPickerSheet } from '@/discover/location/CityPickerSheet';
import { useI18n } from '@/i18n/use-i18n';
import { InfoCard } from '@/safety/kit';
import { firstLoadState } from '@/shell/first-load';
import { Segmented } from '@/ui/choice/Segmented';
import { Button } from '@/ui/controls/Button';
import { feedback } from '@/ui/feedback';
import { useApiErrorToast } from '@/ui/overlay/error-copy';
import { useToast } from '@/ui/overlay/use-toast';
import { PageScreen } from '@/ui/page-scaffolds';
import { GroupLabel } from '@/ui/rows/GroupLabel';
import { ListRow } from '@/ui/rows/ListRow';
import { Txt } from '@/ui/Txt';
import { useSingleFlight } from '@/ui/use-single-flight';

import { travelApi, useTravel } from './travel-api';
import { daysForPick, DEFAULT_TRIP_DAYS, TRIP_DAYS, tripCity, tripDay } from './trips';

/** People from another city for a while. */
export function Travel() {
  const { t } = useI18n();
  const toast = useToast();
  const showError = useApiErrorToast();
  const query = useTravel();
  const ownCity = useMyLocation().data?.cityId;
  const [days, setDays] = useState(String(DEFAULT_TRIP_DAYS));
  const [picking, setPicking] = useState(false);
  const { busy, run } = useSingleFlight();
  const trip = query.data;

  function start({ id }: City) {
    setPicking(false);
    run(async () => {
      try {
        await travelApi.start(id, daysForPick(trip, Number(days)));
      } catch (error) {
        return showError(error);
      }
      feedback('success');
      void useFeed.getState().load();
    });
  }

  const end = () =>
    run(async () => {
      try {
        await travelApi.stop();
      } catch (error) {
        return showError(error, end);
      }
      feedback('select');
      void useFeed.getState().load();
      toast.show({ kind: 'success', text: t('j4.u.travel.ended') });
    });

  const pick = () => !busy && setPicking(true);
  const footer = trip ? (
    <Button kind="outline" label={t('j4.u.travel.end')} loading={busy} onPress={end} testID="travel-end" />
  ) : (
    <Button label={t('j4.u.travel.pick')} loading={busy} onPress={pick} testID="travel-pick" />
  );

  return (
    <>
      <PageScreen title={t('j4.prefs.travel')} testID="travel" footer={trip !== undefined && footer}>
        {trip !== undefined ? (
          <Plan trip={trip} onCity={pick} days={days} onDays={setDays} />
        ) : (
          firstLoadState(query) !== 'loading' && (
            <>
              <Txt align="center">{t('common.errorGeneric')}</Txt>
              <Button
                kind="outline"
                label={t('common.retry')}
                onPress={() => void query.refetch()}
                testID="travel-retry"
              />
            </>
          )
        )}
      </PageScreen>
      <CityPickerSheet
        open={picking}
        onClose={() => setPicking(false)}
        onPick={start}
        title={t('j4.u.travel.pickTitle')}
        excludeId={ownCity}
      />
    </>
  );
}

interface PlanProps {
  trip: Trip | null;
  onCity: () => void;
  days: string;
  onDays: (days: string) => void;
}

function Plan({ trip, onCity, days, onDays }: PlanProps) {
  const { t, lang } = useI18n();
  const { width } = useWindowDimensions();
  const since = trip && { city: tripCity(trip, lang), date: tripDay(trip.startedAt, lang) };
  return (
    <>
      <View>
        <ListRow
          icon={AirplaneTiltIcon}
          set={trip !== null}
          label={t('j4.u.travel.city')}
          sub={since ? t('j4.u.travel.citySince', since) : t('j4.u.travel.cityNone')}
          onPress={onCity}
          last={!trip}
          testID="travel-city"
        />
        {trip && (
          <ListRow
            icon={CalendarBlankIcon}
            label={t('j4.u.travel.until')}
            sub={t('j4.u.travel.untilSub', { date: tripDay(trip.endsAt, lang) })}
            last
          />
        )}
      </View>
      {!trip && (
        <View style={styles.length}>
          <GroupLabel>{t('j4.u.travel.howLong')}</GroupLabel>
          <Segmented
            options={TRIP_DAYS.map((length) => ({
              value: String(length),
              label: t(`j4.u.travel.d${length}`),
            }))}
            value={days}
            onChange={onDays}
            label={t('j4.u.travel.howLong')}
            width={width - 40}
            testID="travel-days"
          />
        </View>
      )}
      <InfoCard tone="ink" text={t('j4.u.travel.info')} />
    </>
  );
}

const styles = StyleSheet.create({ length: { gap: 6, marginBottom: 8 } });
