import assert from 'node:assert/strict';

import { control, journey, signedIn } from '../journey.mjs';

const TEHRAN = { latitude: 35.70123, longitude: 51.42123 };
const MASHHAD = { latitude: 36.31123, longitude: 59.58123 };

/** A phone that asks before it tells where it is, and whose settings can be changed. */
async function somewhere(start, only) {
  const state = await signedIn({ verified: true });
  const { memberId } = state.account;
  await control('/deck', { memberId, only });
  state.stores['quorel.device']['j4.locationSheetShown'] = false;

  const at = { place: TEHRAN, status: 'undetermined', accuracy: 'fine' };
  const answer = async () => ({
    granted: at.status === 'granted',
    status: at.status,
    canAskAgain: at.status !== 'denied',
    expires: 'never',
    android: { accuracy: at.accuracy, scope: 'fine' },
  });
  const phone = start({
    ...state,
    prepare({ expoModules: { ExpoLocation } }) {
      ExpoLocation.getForegroundPermissionsAsync = answer;
      ExpoLocation.requestForegroundPermissionsAsync = () => {
        at.status = 'granted';
        return answer();
      };
      ExpoLocation.getCurrentPositionAsync = async () => {
        if (!at.place) throw new Error('Current location is unavailable');
        return { coords: { ...at.place, accuracy: 300 }, timestamp: Date.now() };
      };
    },
  });
  return {
    phone,
    memberId,
    /** Away for half an hour, and back with another place or another leave. */
    async returnWith(change) {
      phone.appState('background');
      Object.assign(at, change);
      phone.module('src/shell/location/location-refresh.ts').fixClock.last = 0;
      phone.appState('active');
    },
  };
}

journey('the position is asked for, followed to another city and given up', async (start) => {
  const { phone, memberId, returnWith } = await somewhere(start, ['kaveh', 'shayan', 'mojtaba']);
  await phone.see('tab-nearby');
  await phone.gone('splash');
  await phone.press('tab-nearby');
  await phone.press('perm-continue');
  await phone.read(/Same neighbourhood/);

  await phone.drag('nearby-sheet-handle', 0, -500);
  await phone.see('nearby-person-1');
  phone.back();
  await phone.gone('nearby-person-1');

  await control('/deck', { memberId, limit: 0 });
  await phone.press('nearby-person-0');
  await phone.hear(/Today’s share/);

  await returnWith({ place: null });
  await returnWith({ place: MASHHAD });
  await phone.press('location-banner-moved-action');
  await phone.read(/^.?Mashhad/);
  await phone.gone('location-banner-moved');
  await returnWith({ status: 'denied' });
  await phone.read(/manual city/);
  await phone.press('nearby-city');
  await phone.see('location-open-settings');

  const sent = await control('/arrivals');
  const telling = sent.filter(
    ({ memberId: by, path, body }) =>
      by === memberId && /(35\.70|51\.42|36\.31|59\.58)123/.test(JSON.stringify({ path, body })),
  );
  const paths = new Set(telling.map(({ path }) => path));
  assert.deepEqual([...paths].sort(), ['/location', '/location/check']);
});
