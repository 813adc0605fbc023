import { useRef, useState } from 'react';
import { View, type ScrollView } from 'react-native';
import Animated from 'react-native-reanimated';

import { ApiError } from '@/core/errors';
import { locationApi } from '@/core/location-api';
import { track } from '@/core/telemetry/analytics';
import { useI18n } from '@/i18n/use-i18n';
import { openAppSettings } from '@/platform/open';
import { useCities } from '@/shell/location/cities';
import { CityMatches } from '@/shell/location/CityMatches';
import { deviceFix } from '@/shell/location/device-fix';
import { markLocationAsked } from '@/shell/location/location-asked';
import { getPermission, requestPermission } from '@/shell/permissions/adapter';
import { Button } from '@/ui/controls/Button';
import { SheetTop } from '@/ui/controls/headers';
import { ArcLoader } from '@/ui/controls/loaders';
import { SearchField } from '@/ui/fields/SearchField';
import { Dg } from '@/ui/glyphs/glyphs';
import { TextLink } from '@/ui/links';
import { fadeIn, useRm } from '@/ui/motion';
import { Sheet, SheetScrollView } from '@/ui/overlay/Sheet';
import { Txt } from '@/ui/Txt';

import { cityName, type CityPick } from './essentials';

const MAX_MATCHES = 8;
const FIX = { maxAge: 1_800_000, timeoutMs: 10_000 };

interface CitySheetProps {
  open: boolean;
  onClose: () => void;
  onPick: (city: CityPick) => void;
}

/** Finds the member's city by their position or by its name. */
export function CitySheet({ open, onClose, onPick }: CitySheetProps) {
  const { t } = useI18n();
  const [text, setText] = useState('');
  // Asked for here, the list is there by the time the sheet opens.
  useCities();
  const finder = useCityFinder(onPick);
  const scroller = useRef<ScrollView>(null);
  const [searchTop, setSearchTop] = useState(0);
  const [searching, setSearching] = useState(false);
  // The matches need all the room that the keyboard leaves.
  const makeRoom = () => {
    if (searching) scroller.current?.scrollTo({ y: searchTop });
  };

  const leave = () => {
    finder.stop();
    onClose();
  };
  const pick = (city: CityPick) => {
    finder.stop();
    setText('');
    onPick(city);
  };

  return (
    <Sheet open={open} onClose={leave} label={t('j1.reg.basics.city')} top={64} testID="city-sheet">
      <SheetTop title={t('j1.reg.basics.city')} />
      <SheetScrollView
        ref={scroller}
        onContentSizeChange={makeRoom}
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={{ gap: 12 }}
      >
        {!finder.failed && (
          <View style={{ gap: 6 }}>
            <Txt v="section">{t('j3.city.askTitle')}</Txt>
            <Txt size={13} lh={22} color="fg2">
              {t('j3.city.askFine')}
            </Txt>
            <Button
              kind="ink"
              size={48}
              label={t('j3.city.findMe')}
              loading={finder.finding}
              onPress={() => void finder.find()}
              testID="city-find-me"
              style={{ marginTop: 6 }}
            />
          </View>
        )}
        <View onLayout={({ nativeEvent }) => setSearchTop(nativeEvent.layout.y)}>
          <SearchField
            inSheet
            value={text}
            onChangeText={setText}
            onFocusChange={setSearching}
            placeholder={t('j3.city.search')}
            testID="city-search"
          />
        </View>
        {finder.finding && (
          <View style={{ flexDirection: 'row', alignItems: 'center', gap: 8 }}>
            <ArcLoader size={16} />
            <Txt size={13} lh={22} color="fg2">
              {t('j3.city.finding')}
            </Txt>
          </View>
        )}
        <CityMatches
          text={text}
          limit={MAX_MATCHES}
          onPick={({ id }, name) => pick({ id, name, source: 'city' })}
        />
        {finder.failed && <NotFound why={finder.failed} />}
      </SheetScrollView>
    </Sheet>
  );
}

type Failure = 'denied' | 'noCity';

function NotFound({ why }: { why: Failure }) {
  const { t } = useI18n();
  const rm = useRm();
  return (
    <Animated.View entering={fadeIn(rm)} style={{ gap: 4 }}>
      <View style={{ flexDirection: 'row', gap: 8 }}>
        <Dg name="pin" size={20} color="fg2" />
        <Txt size={13} lh={22} color="fg2" style={{ flex: 1 }}>
          {t(why === 'denied' ? 'j3.city.denied' : 'j3.city.noCity')}
        </Txt>
      </View>
      {why === 'denied' && (
        <TextLink
          align="start"
          label={t('j3.city.settings')}
          onPress={() => void openAppSettings().catch(() => {})}
          testID="city-settings"
        />
      )}
    </Animated.View>
  );
}

/** Takes the phone's position and has the service name the city. */
function useCityFinder(onFound: (city: CityPick) => void) {
  const { lang } = useI18n();
  const [finding, setFinding] = useState(false);
  const [failed, setFailed] = useState<Failure | null>(null);
  // A member who typed their city or closed the sheet meanwhile has decided.
  const attempt = useRef(0);

  const stop = () => {
    attempt.current++;
    setFinding(false);
  };

  const find = async () => {
    const own = ++attempt.current;
    const granted = await locationGranted();
    markLocationAsked();
    track('location_prompt', { result: granted ? 'granted' : 'denied' });
    if (own !== attempt.current) return;
    if (!granted) {
      setFailed('denied');
      return;
    }
    setFinding(true);
    const found = await locate();
    if (own !== attempt.current) return;
    setFinding(false);
    if (typeof found === 'string') setFailed(found);
    else onFound({ id: found.id, name: cityName(lang, found), source: 'device' });
  };

  return { finding, failed, find, stop };
}

async function locationGranted(): Promise<boolean> {
  const known = await getPermission('location');
  return known.status === 'granted' || (await requestPermission('location')).status === 'granted';
}

async function locate(): Promise<{ id: number; name: string | null; nameEn: string | null } | Failure> {
  const fix = await deviceFix(FIX);
  if (!fix) return 'noCity';
  try {
    const {
      cityId,
      cityName: name,
      cityNameEn: nameEn,
    } = await locationApi.update(fix.lat, fix.lng, fix.accuracy);
    return cityId === null ? 'noCity' : { id: cityId, name, nameEn };
  } catch (error) {
    return error instanceof ApiError && error.code === 'location_sharing_off' ? 'denied' : 'noCity';
  }
}
