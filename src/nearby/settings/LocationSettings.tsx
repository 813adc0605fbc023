import { useIsFocused, useNavigation } from 'expo-router';
import { BuildingsIcon } from 'phosphor-react-native/src/icons/Buildings';
import { CrosshairIcon } from 'phosphor-react-native/src/icons/Crosshair';
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { useMyLocation } from '@/core/location-api';
import type { City } from '@/core/wire/location';
import { CityPickerSheet } from '@/discover/location/CityPickerSheet';
import { chooseCity, shareLocation, useLocationSharing } from '@/discover/location/location-sharing';
import { cityIn } from '@/i18n/labels';
import { useI18n } from '@/i18n/use-i18n';
import { onAppPhase } from '@/platform/lifecycle';
import { openAppSettings } from '@/platform/open';
import { InfoCard } from '@/safety/kit';
import { maybeAskPrecise } from '@/shell/location/location-refresh';
import { getLocationPrecision, getPermission } from '@/shell/permissions/adapter';
import { ask } from '@/shell/permissions/ask';
import { IconTile } from '@/ui/atoms/IconTile';
import { Card } from '@/ui/Card';
import { FocusTarget } from '@/ui/FocusTarget';
import { DG } from '@/ui/glyphs/glyphs';
import { TextLink } from '@/ui/links';
import { useApiErrorToast } from '@/ui/overlay/error-copy';
import { PageScreen } from '@/ui/page-scaffolds';
import { CardRow } from '@/ui/rows/CardRow';
import { ListRow } from '@/ui/rows/ListRow';
import { Switch } from '@/ui/rows/Switch';
import { useTheme } from '@/ui/theme';
import { Txt } from '@/ui/Txt';

import { AreaGlyph } from './AreaGlyph';

async function readLeave() {
  const [{ status }, precision] = await Promise.all([getPermission('location'), getLocationPrecision()]);
  return {
    denied: status === 'denied',
    unasked: status === 'undetermined',
    approximateOnly: precision === 'approximate',
  };
}

/** What the phone allows; it is also changed in the phone's settings, while the app is away. */
function usePhonesLeave() {
  const focused = useIsFocused();
  const navigation = useNavigation();
  const [leave, setLeave] = useState({ denied: false, unasked: false, approximateOnly: false });
  useEffect(() => {
    if (!focused) return;
    const read = () => void readLeave().then(setLeave);
    read();
    return onAppPhase((phase) => phase === 'active' && read());
  }, [focused]);

  /** Asks for the position where that is still to be done. */
  async function askLeave(): Promise<boolean> {
    const outcome = await ask('location', { explicit: true });
    setLeave(await readLeave());
    return outcome === 'granted';
  }

  async function offerPrecise() {
    const precision = await maybeAskPrecise(() => navigation.isFocused(), true);
    if (precision) setLeave((now) => ({ ...now, approximateOnly: precision === 'approximate' }));
  }
  return { ...leave, askLeave, offerPrecise };
}

/** How the member's place is found, and what others learn of it. */
export function LocationSettings() {
  const { t, lang } = useI18n();
  const showError = useApiErrorToast();
  const { denied, unasked, approximateOnly, askLeave, offerPrecise } = usePhonesLeave();
  const sharing = useLocationSharing() && !unasked;
  const mine = useMyLocation().data;
  const [picking, setPicking] = useState(false);
  /** On its way to the service. */
  const [picked, setPicked] = useState<City | null>(null);
  const city = picked ? (lang === 'fa' ? picked.name : picked.nameEn) : cityIn(lang, mine);
  const canBePrecise = approximateOnly && sharing && mine?.preciseWanted === true;

  async function share(on: boolean) {
    if (!on || (await askLeave())) await shareLocation(on);
  }

  function pick(choice: City) {
    setPicking(false);
    setPicked(choice);
    chooseCity(choice.id)
      .catch(showError)
      .finally(() => setPicked((latest) => (latest === choice ? null : latest)));
  }

  return (
    <>
      <PageScreen title={t('j4.locset.title')} testID="location-settings">
        {denied ? (
          <LocationOff city={city} onCity={() => setPicking(true)} />
        ) : (
          <>
            <View>
              <FocusTarget id="sort" bleed={8} radius={12}>
                <ListRow
                  icon={DG.pin}
                  label={t('j4.locset.sort')}
                  sub={t('j4.locset.sortSub')}
                  trailing={
                    <Switch
                      value={sharing}
                      onValueChange={(on) => void share(on).catch(showError)}
                      label={t('j4.locset.sortA11y')}
                      testID="location-sort"
                    />
                  }
                />
              </FocusTarget>
              <FocusTarget id="precision" bleed={8} radius={12}>
                <ListRow
                  icon={CrosshairIcon}
                  label={t('j4.locset.precision')}
                  sub={t(canBePrecise ? 'j4.locset.precisionSubApprox' : 'j4.locset.precisionSub')}
                  onPress={canBePrecise ? () => void offerPrecise() : undefined}
                  testID="location-precision"
                />
              </FocusTarget>
              <FocusTarget id="manual" bleed={8} radius={12}>
                <ListRow
                  icon={BuildingsIcon}
                  label={t('j4.locset.manual')}
                  sub={city ? t('j4.locset.manualSub', { city }) : undefined}
                  onPress={() => setPicking(true)}
                  testID="location-manual-city"
                />
              </FocusTarget>
              <FocusTarget id="others" bleed={8} radius={12}>
                <ListRow
                  icon={DG.eye}
                  label={t('j4.locset.others')}
                  sub={t('j4.locset.othersSub')}
                  last
                  testID="location-others"
                />
              </FocusTarget>
            </View>
            <InfoCard tone="ink" text={t('j4.locset.info')} />
          </>
        )}
      </PageScreen>
      <CityPickerSheet open={picking} onClose={() => setPicking(false)} onPick={pick} />
    </>
  );
}

/** The phone gives the app no position: what is left is the city. */
function LocationOff({ city, onCity }: { city: string; onCity: () => void }) {
  const { c } = useTheme();
  const { t } = useI18n();
  return (
    <>
      <FocusTarget id={['sort', 'manual']} radius={16}>
        <CardRow
          lead={<IconTile icon={DG.pin} />}
          title={t('j4.locset.city')}
          sub={city ? t('j4.locset.citySub', { city }) : undefined}
          onPress={onCity}
          testID="location-city"
        />
      </FocusTarget>
      <Card edged testID="location-off-note" style={styles.note}>
        <AreaGlyph color={c.fg2} />
        <Txt color="fg2" style={styles.fill}>
          {t('j4.locset.offNote')}
        </Txt>
      </Card>
      <TextLink
        label={t('j4.locset.openSettings')}
        onPress={() => void openAppSettings().catch(() => {})}
        testID="location-open-settings"
      />
    </>
  );
}

const styles = StyleSheet.create({
  note: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  fill: { flex: 1 },
});
