import { expect, test } from 'vitest';

import type { NearbyLive } from '@/core/wire/nearby';

import {
  circleRing,
  destination,
  livePinOffsets,
  liveInit,
  openingCamera,
  readLiveEvent,
} from './live-model';

const TEHRAN = { lat: 35.7, lng: 51.4 };
const live: NearbyLive = {
  key: 'a key',
  centre: TEHRAN,
  zoom: 11,
  minZoom: 9,
  maxZoom: 16,
  bounds: [51, 35.3, 51.8, 36.1],
  area: TEHRAN,
  places: [
    {
      id: 4,
      kind: 'cafe',
      nameFa: 'کافه',
      nameEn: 'Café',
      areaFa: null,
      areaEn: null,
      lat: 35.71,
      lng: 51.41,
    },
  ],
};

test('a great circle leads as far as it should', () => {
  const degree = (6_371_008.8 * Math.PI) / 180;
  const north = destination(TEHRAN, degree, 0);
  expect(north.lat).toBeCloseTo(36.7, 9);
  expect(north.lng).toBeCloseTo(51.4, 9);
  expect(destination({ lat: 0, lng: 0 }, degree, 90).lng).toBeCloseTo(1, 9);
});

test('a ring is closed and round', () => {
  const ring = circleRing(TEHRAN, 5000);
  expect(ring).toHaveLength(97);
  expect(ring.at(-1)).toEqual(ring[0]);
  const [lng, lat] = ring[24];
  expect(lng).toBeCloseTo(51.4 + 5 / (111.195 * Math.cos((35.7 * Math.PI) / 180)), 4);
  expect(lat).toBeCloseTo(35.7, 3);
});

const options = {
  dark: false,
  rm: false,
  lang: 'fa' as const,
  colors: { canvas: '#1', raised: '#2', edge: '#3', fg: '#4', fg2: '#5' },
  glyph: (kind: string) => [`M ${kind}`],
  pill: (band: string) => `under ${band}`,
  selected: 4,
  inset: 231.6,
};

test('the page gets texts in the language of the app, and only where the member roughly is', () => {
  const init = liveInit(live, options);
  expect(init).toMatchObject({
    style: 'light',
    dir: 'rtl',
    selected: 4,
    inset: 232,
    centre: TEHRAN,
    zoom: 11,
  });
  expect(init.places).toEqual([
    { id: 4, kind: 'cafe', label: 'کافه', glyph: ['M cafe'], lat: 35.71, lng: 51.41 },
  ]);
  expect(init.rings.map(({ properties }) => properties?.band ?? properties?.kind)).toEqual([
    'area',
    'lt2',
    'lt5',
    'lt15',
  ]);
  expect(init.pills.map(({ text }) => text)).toEqual(['under lt2', 'under lt5', 'under lt15']);
  expect(liveInit(live, { ...options, lang: 'en' }).places[0].label).toBe('Café');
  expect(liveInit({ ...live, area: null }, options)).toMatchObject({ rings: [], pills: [] });

  const left = { centre: { lat: 35.8, lng: 51.2 }, zoom: 12 };
  expect(liveInit(live, { ...options, camera: left })).toMatchObject({ ...left, city: TEHRAN });
});

const left = { from: TEHRAN, lat: 35.8, lng: 51.5, zoom: 14 };
const opening = { centre: TEHRAN, zoom: 11 };

test.each([
  ['where it was left', left, { centre: { lat: 35.8, lng: 51.5 }, zoom: 14 }],
  ['no closer than it may', { ...left, zoom: 18 }, { centre: { lat: 35.8, lng: 51.5 }, zoom: 16 }],
  ['anew at first', null, opening],
  ['anew in another city', { ...left, from: { ...TEHRAN, lat: 35.70001 } }, opening],
  ['anew when it was left outside the bounds', { ...left, lng: 51.81 }, opening],
])('the map opens %s', (_, last, expected) => {
  expect(openingCamera(live, last)).toEqual(expected);
});

test.each<[string, unknown]>([
  ['{"type":"ready","more":1}', { type: 'ready' }],
  ['{"type":"spot","id":3}', { type: 'spot', id: 3 }],
  ['{"type":"spot","id":3.5}', null],
  ['{"type":"spot","id":"3"}', null],
  ['{"type":"failed","reason":"style"}', { type: 'failed', reason: 'style' }],
  ['{"type":"failed","reason":"network"}', null],
  ['{"type":"camera","lat":1,"lng":2,"zoom":3}', { type: 'camera', lat: 1, lng: 2, zoom: 3 }],
  ['{"type":"camera","lat":1,"lng":2,"zoom":1e999}', null],
  [
    '{"type":"layout","zoom":9,"pins":[{"id":1,"x":2,"y":3},{"id":1,"x":"2","y":3},null],"pills":[{"x":1}]}',
    { type: 'layout', zoom: 9, pins: [{ id: 1, x: 2, y: 3 }], pills: [] },
  ],
  ['{"type":"layout","zoom":9,"pins":[]}', null],
  ['{"type":"tiles","count":12}', { type: 'tiles', count: 12 }],
  ['{"type":"link","url":"https://osm.org"}', { type: 'link', url: 'https://osm.org' }],
  ['{"type":"link","url":{}}', null],
  ['{"type":"toString"}', null],
  ['[]', null],
  ['null', null],
  ['ready', null],
])('the page says %s', (text, event) => {
  expect(readLiveEvent(text)).toEqual(event);
});

test('only crowded pins step aside, also beyond the edge of the screen', () => {
  const pins = [
    { id: 1, x: -300, y: 10 },
    { id: 2, x: -290, y: 10 },
    { id: 3, x: 100, y: 100 },
  ];
  expect(livePinOffsets(pins, [])).toEqual({ 1: [-20, 0], 2: [20, 0] });
  expect(livePinOffsets(pins.slice(2), [{ x: 40, y: 90, width: 120, height: 24 }])).toEqual({ 3: [0, -34] });
});
