/** Tint, knock-out colour (the surface beneath), accent, none. */
export type Paint = 'c' | 'k' | 'a' | 'n';

type Shape =
  | { p: string; c?: undefined; r?: undefined }
  /** Centre x, centre y, radius. */
  | { c: readonly [number, number, number]; p?: undefined; r?: undefined }
  /** x, y, width, height, corner radius. */
  | { r: readonly [number, number, number, number, number]; p?: undefined; c?: undefined };

/** One shape on the 24 by 24 grid; later parts of a drawing paint over earlier ones. */
export type Part = Shape & {
  /** Fill; none when absent. */
  f?: Paint;
  /** Stroke; the tint when absent. */
  s?: Paint;
  /** Stroke width; 1.5 when absent. */
  sw?: number;
  /** Stroke opacity. */
  so?: number;
  /** Dash pattern. */
  da?: string;
};

export type Drawing = readonly Part[];

export const DG_NAMES = [
  'home',
  'discover',
  'nearby',
  'profile',
  'mutual',
  'interest',
  'beacon',
  'plus',
  'close',
  'settings',
  'bell',
  'shield',
  'report',
  'block',
  'more',
  'more-v',
  'search',
  'filter',
  'camera',
  'gallery',
  'game',
  'send',
  'edit',
  'podium',
  'ticket',
  'help',
  'lock',
  'eye',
  'eye-off',
  'pin',
  'chat',
  'phone',
  'mic',
  'gift',
  'copy',
  'share',
  'check',
  'refresh',
  'warning',
  'info',
  'clock',
  'trophy',
  'height',
  'weight',
] as const;

export type DgName = (typeof DG_NAMES)[number];
export type MeasureName = 'height' | 'weight';

const dot = (x: number, y: number, radius: number): Part => ({ c: [x, y, radius], f: 'c', s: 'n' });
const hole = (x: number, y: number, radius: number): Part => ({ c: [x, y, radius], f: 'k', s: 'n' });

/** A ruler with its marker between the bottom tick (0) and the top one (1). */
function height(value: number, active: boolean): Drawing {
  return [
    { p: 'M8 3 V21 M8 4 H12 M8 8 H10.5 M8 12 H12 M8 16 H10.5 M8 20 H12', sw: active ? 2.25 : undefined },
    dot(16.5, 20 - 16 * value, active ? 2.75 : 2.25),
  ];
}

/** A dial whose needle stands at this angle, in degrees counted upwards from the right. */
function weight(degrees: number, active: boolean): Drawing {
  const angle = (degrees * Math.PI) / 180;
  const x = Number((12 + 5.6 * Math.cos(angle)).toFixed(2));
  const y = Number((17 - 5.6 * Math.sin(angle)).toFixed(2));
  const dial =
    'M3.5 17 A8.5 8.5 0 0 1 20.5 17 M8.32 13.32 L7.19 12.19 M12 11.8 L12 10.2 M15.68 13.32 L16.81 12.19';
  return [{ p: `${dial} M12 17 L${x} ${y}`, sw: active ? 2.25 : undefined }, dot(x, y, active ? 2.5 : 2)];
}

export function measureDrawing(name: MeasureName, value: number, active: boolean): Drawing {
  const v = Math.min(1, Math.max(0, value));
  return name === 'height' ? height(v, active) : weight(165 - 150 * v, active);
}

/** Paths that the regular and the active drawing of a glyph share. */
const line = {
  house:
    'M11.22 3.97 A1.2 1.2 0 0 1 12.78 3.97 L19.83 10.04 A1.2 1.2 0 0 1 20.25 10.95 V17.5 A3 3 0 0 1 17.25 20.5 H6.75 A3 3 0 0 1 3.75 17.5 V10.95 A1.2 1.2 0 0 1 4.17 10.04 Z',
  houseSmile: 'M14.6 11.6 A4.6 4.6 0 0 1 10 16.2',
  backCard: 'M8 3.5 H17 A3.5 3.5 0 0 1 20.5 7 V16',
  cardSmile: 'M12.4 11.9 A4.4 4.4 0 0 1 8 16.3',
  map: 'M3.5 7.1 A1.5 1.5 0 0 1 4.42 5.71 L8.97 3.8 A0.6 0.6 0 0 1 9.43 3.8 L14.57 6 A0.6 0.6 0 0 0 15.03 6 L18.42 4.58 A1.5 1.5 0 0 1 20.5 5.96 V16.9 A1.5 1.5 0 0 1 19.58 18.29 L15.03 20.2 A0.6 0.6 0 0 1 14.57 20.2 L9.43 18 A0.6 0.6 0 0 0 8.97 18 L5.58 19.42 A1.5 1.5 0 0 1 3.5 18.04 Z',
  folds: 'M9.2 4 V17.7 M14.8 6.3 V20',
  shoulders: 'M6.3 18.6 A6.4 6.4 0 0 1 17.7 18.6',
  nearHalf: 'M5.3 10.4 C5.6 14 8.6 16.8 12 19.9',
  farHalf: 'M12 19.9 C15.4 16.8 18.4 14 18.7 10.4 M18.9 9.4 A3.2 3.2 0 0 0 12.6 7.6',
  rays: 'M4.4 13.6 L3.2 13.6 M6.63 8.23 L5.78 7.38 M12 6 L12 4.8 M17.37 8.23 L18.22 7.38 M19.6 13.6 L20.8 13.6',
  plus: 'M12 8 V16 M8 12 H16',
  cross: 'M6 6 L18 18 M18 6 L6 18',
  gear: 'M9.97 5.36 A0.7 0.7 0 0 0 10.4 4.76 L10.48 3.65 A0.9 0.9 0 0 1 11.38 2.81 H12.62 A0.9 0.9 0 0 1 13.52 3.65 L13.6 4.76 A0.7 0.7 0 0 0 14.03 5.36 L15.26 5.87 A0.7 0.7 0 0 0 15.98 5.75 L16.83 5.02 A0.9 0.9 0 0 1 18.06 5.07 L18.93 5.94 A0.9 0.9 0 0 1 18.98 7.17 L18.25 8.02 A0.7 0.7 0 0 0 18.13 8.74 L18.64 9.97 A0.7 0.7 0 0 0 19.24 10.4 L20.35 10.48 A0.9 0.9 0 0 1 21.19 11.38 V12.62 A0.9 0.9 0 0 1 20.35 13.52 L19.24 13.6 A0.7 0.7 0 0 0 18.64 14.03 L18.13 15.26 A0.7 0.7 0 0 0 18.25 15.98 L18.98 16.83 A0.9 0.9 0 0 1 18.93 18.06 L18.06 18.93 A0.9 0.9 0 0 1 16.83 18.98 L15.98 18.25 A0.7 0.7 0 0 0 15.26 18.13 L14.03 18.64 A0.7 0.7 0 0 0 13.6 19.24 L13.52 20.35 A0.9 0.9 0 0 1 12.62 21.19 H11.38 A0.9 0.9 0 0 1 10.48 20.35 L10.4 19.24 A0.7 0.7 0 0 0 9.97 18.64 L8.74 18.13 A0.7 0.7 0 0 0 8.02 18.25 L7.17 18.98 A0.9 0.9 0 0 1 5.94 18.93 L5.07 18.06 A0.9 0.9 0 0 1 5.02 16.83 L5.75 15.98 A0.7 0.7 0 0 0 5.87 15.26 L5.36 14.03 A0.7 0.7 0 0 0 4.76 13.6 L3.65 13.52 A0.9 0.9 0 0 1 2.81 12.62 V11.38 A0.9 0.9 0 0 1 3.65 10.48 L4.76 10.4 A0.7 0.7 0 0 0 5.36 9.97 L5.87 8.74 A0.7 0.7 0 0 0 5.75 8.02 L5.02 7.17 A0.9 0.9 0 0 1 5.07 5.94 L5.94 5.07 A0.9 0.9 0 0 1 7.17 5.02 L8.02 5.75 A0.7 0.7 0 0 0 8.74 5.87 Z',
  bell: 'M12 4.5 A5.75 5.75 0 0 1 17.75 10.25 V12.5 C17.75 14.3 19.6 14.9 19.6 16.4 A0.9 0.9 0 0 1 18.7 17.3 H5.3 A0.9 0.9 0 0 1 4.4 16.4 C4.4 14.9 6.25 14.3 6.25 12.5 V10.25 A5.75 5.75 0 0 1 12 4.5 Z',
  clapper: 'M9.4 20.1 A3.4 3.4 0 0 0 14.6 20.1',
  shield:
    'M11.3 3.25 A2 2 0 0 1 12.7 3.25 L18.2 5.2 A2 2 0 0 1 19.5 7.1 V11.5 C19.5 16 16.6 19 12.7 20.7 A1.8 1.8 0 0 1 11.3 20.7 C7.4 19 4.5 16 4.5 11.5 V7.1 A2 2 0 0 1 5.8 5.2 Z',
  shieldSmile: 'M14.6 9.7 A4.4 4.4 0 0 1 10.2 14.1',
  pole: 'M5 3.25 V20.75',
  slash: 'M5.64 18.36 L18.36 5.64',
  handle: 'M16 16 L20.5 20.5',
  sliders: 'M3.5 8 H12.25 M18.25 8 H20.5 M3.5 16 H5.75 M11.75 16 H20.5',
  camera:
    'M3 10 A3 3 0 0 1 6 7 H6.76 A0.8 0.8 0 0 0 7.44 6.63 L8.45 5.05 A1.2 1.2 0 0 1 9.46 4.5 H14.54 A1.2 1.2 0 0 1 15.55 5.05 L16.56 6.63 A0.8 0.8 0 0 0 17.24 7 H18 A3 3 0 0 1 21 10 V16.75 A3 3 0 0 1 18 19.75 H6 A3 3 0 0 1 3 16.75 Z',
  controller:
    'M7.6 6.25 H16.4 C19.6 6.25 20.6 9 21.1 13 C21.5 16.2 20.9 18.25 18.9 18.25 C17 18.25 16.4 15.25 14.4 15.25 H9.6 C7.6 15.25 7 18.25 5.1 18.25 C3.1 18.25 2.5 16.2 2.9 13 C3.4 9 4.4 6.25 7.6 6.25 Z',
  pad: 'M8.25 8.75 V12.75 M6.25 10.75 H10.25',
  dart: 'M4.63 7.08 A1.3 1.3 0 0 1 6.39 5.45 L18.35 10.81 A1.3 1.3 0 0 1 18.35 13.19 L6.39 18.55 A1.3 1.3 0 0 1 4.63 16.92 L6.33 12.2 A0.6 0.6 0 0 0 6.33 11.8 Z',
  pencil:
    'M4.54 20.31 A0.7 0.7 0 0 1 3.69 19.46 L4.67 15.56 A0.6 0.6 0 0 1 4.83 15.29 L14.54 5.57 A1.8 1.8 0 0 1 17.08 5.57 L18.43 6.92 A1.8 1.8 0 0 1 18.43 9.46 L8.71 19.17 A0.6 0.6 0 0 1 8.44 19.33 Z',
  podiumBase: 'M3 20.25 H21',
  ticket:
    'M6 5.75 H18 A3 3 0 0 1 21 8.75 V9.75 A2.25 2.25 0 0 0 21 14.25 V15.25 A3 3 0 0 1 18 18.25 H6 A3 3 0 0 1 3 15.25 V14.25 A2.25 2.25 0 0 0 3 9.75 V8.75 A3 3 0 0 1 6 5.75 Z',
  questionMark: 'M9.4 9.4 A2.65 2.65 0 1 1 13.2 11.8 C12.4 12.2 12 12.7 12 13.5',
  shackle: 'M7.75 10.25 V7.5 A4.25 4.25 0 0 1 16.25 7.5 V10.25',
  eye: 'M2.75 12 C5 8 8.2 5.75 12 5.75 C15.8 5.75 19 8 21.25 12 C19 16 15.8 18.25 12 18.25 C8.2 18.25 5 16 2.75 12 Z',
  closedEye:
    'M13.78 18.08 C13.2 18.19 12.61 18.25 12 18.25 C8.2 18.25 5 16 2.75 12 C3.88 10 5.24 8.44 6.79 7.38 M10.22 5.92 C10.8 5.81 11.39 5.75 12 5.75 C15.8 5.75 19 8 21.25 12 C20.13 14 18.76 15.56 17.21 16.63 M4.25 4.25 L19.75 19.75',
  pin: 'M12 21 C10.9 21 4.75 15.4 4.75 10.25 A7.25 7.25 0 0 1 19.25 10.25 C19.25 15.4 13.1 21 12 21 Z',
  bubble:
    'M3.25 8 A4 4 0 0 1 7.25 4 H16.75 A4 4 0 0 1 20.75 8 V13 A4 4 0 0 1 16.75 17 H10.99 A1 1 0 0 0 10.31 17.27 L7.94 19.46 A0.8 0.8 0 0 1 6.6 18.87 V17.4 A0.4 0.4 0 0 0 6.2 17 H6.15 A2.9 2.9 0 0 1 3.25 14.1 Z',
  bubbleSmile: 'M14.4 8.6 A4.2 4.2 0 0 1 10.2 12.8',
  handset:
    'M17.97 19.61 A4 4 0 0 1 12.31 19.61 L4.39 11.69 A4 4 0 0 1 4.39 6.03 L5.31 5.11 A1.3 1.3 0 0 1 7.15 5.11 L9.23 7.19 A1.3 1.3 0 0 1 9.46 8.72 L9.02 9.55 A1.1 1.1 0 0 0 9.21 10.85 L13.15 14.79 A1.1 1.1 0 0 0 14.45 14.98 L15.28 14.54 A1.3 1.3 0 0 1 16.81 14.77 L18.89 16.85 A1.3 1.3 0 0 1 18.89 18.69 Z',
  cradle: 'M5.5 10.75 A6.5 6.5 0 0 0 18.5 10.75 M12 17.25 V20',
  bow: 'M12 8 C9.8 8 7.2 7.4 7.2 5.3 C7.2 3.2 10.9 2.6 12 8 C13.1 2.6 16.8 3.2 16.8 5.3 C16.8 7.4 14.2 8 12 8 Z',
  backSheet: 'M7.25 16.5 H6.5 A3 3 0 0 1 3.5 13.5 V6.5 A3 3 0 0 1 6.5 3.5 H13.5 A3 3 0 0 1 16.5 6.5 V7.25',
  openBox:
    'M8 10 H7.25 A3 3 0 0 0 4.25 13 V17.75 A3 3 0 0 0 7.25 20.75 H16.75 A3 3 0 0 0 19.75 17.75 V13 A3 3 0 0 0 16.75 10 H16',
  upArrow: 'M12 12.25 V3.25 M8.5 6.75 L12 3.25 L15.5 6.75',
  tick: 'M5 12.6 L9.6 17 L19 7.4',
  turn: 'M20 12 A8 8 0 1 1 17.2 5.9 L19.9 8.3 M19.9 3.4 V8.3 H15',
  exclamation: 'M12 7.4 V12.8',
  stem: 'M12 11.2 V16.6',
  hands: 'M12 6.75 V12 L15.6 14.1',
  cupHandles:
    'M6.75 5.75 H4.75 A1 1 0 0 0 3.75 6.75 C3.75 8.9 4.9 10.4 6.94 10.4 M17.25 5.75 H19.25 A1 1 0 0 1 20.25 6.75 C20.25 8.9 19.1 10.4 17.06 10.4',
  cup: 'M7.75 3.75 H16.25 A1 1 0 0 1 17.25 4.75 V9 A5.25 5.25 0 0 1 6.75 9 V4.75 A1 1 0 0 1 7.75 3.75 Z',
  cupStem: 'M12 14.25 V17.5',
  cupFoot: 'M8 20.25 A2.75 2.75 0 0 1 10.75 17.5 H13.25 A2.75 2.75 0 0 1 16 20.25 Z',
};

/** The regular (r) and the active (a) drawing of every glyph. */
export const DRAWN: Record<DgName, { r: Drawing; a: Drawing }> = {
  home: {
    r: [{ p: line.house }, dot(10, 11.6, 1.7), { p: line.houseSmile }],
    a: [{ p: line.house, f: 'c' }, hole(10, 11.6, 1.9), { p: line.houseSmile, s: 'k', sw: 2 }],
  },
  discover: {
    r: [
      { p: line.backCard },
      { r: [3.5, 7.25, 13.25, 13.25, 3.5] },
      dot(8, 11.9, 1.6),
      { p: line.cardSmile },
    ],
    a: [
      { p: line.backCard },
      { r: [3.5, 7.25, 13.25, 13.25, 3.5], f: 'c' },
      hole(8, 11.9, 1.7),
      { p: line.cardSmile, s: 'k', sw: 1.9 },
    ],
  },
  nearby: {
    r: [{ p: line.map }, { p: line.folds, so: 0.55 }, dot(12, 12, 1.7)],
    a: [{ p: line.map, f: 'c' }, { p: line.folds, s: 'k', so: 0.5 }, hole(12, 12, 1.8)],
  },
  profile: {
    r: [{ c: [12, 12, 9] }, dot(12, 9.6, 3.1), { p: line.shoulders }],
    a: [{ c: [12, 12, 9], f: 'c' }, hole(12, 9.6, 3.2), { p: line.shoulders, s: 'k', sw: 2 }],
  },
  mutual: {
    r: [
      dot(8.2, 8.6, 3.1),
      dot(15.8, 8.6, 3.1),
      { p: 'M5.3 10.4 C5.6 14 8.6 16.8 12 19.9 C15.4 16.8 18.4 14 18.7 10.4' },
    ],
    a: [
      {
        p: 'M5.1 9.4 A3.2 3.2 0 0 1 12 8.2 A3.2 3.2 0 0 1 18.9 9.4 C18.6 13.9 15.5 16.8 12 20.2 C8.5 16.8 5.4 13.9 5.1 9.4 Z',
        f: 'a',
        s: 'a',
      },
      hole(8.2, 8.6, 1.5),
      hole(15.8, 8.6, 1.5),
    ],
  },
  interest: {
    r: [dot(8.2, 8.6, 3.1), { p: line.nearHalf }, { p: line.farHalf, so: 0.7, da: '1.6 2.4' }],
    a: [dot(8.2, 8.6, 3.2), { p: line.nearHalf, sw: 2.2 }, { p: line.farHalf, da: '1.6 2.4' }],
  },
  beacon: {
    r: [
      { r: [4.75, 17, 14.5, 3.5, 1.5] },
      { p: 'M7 17 V14 A5 5 0 0 1 17 14 V17' },
      dot(12, 13.6, 1.7),
      { p: line.rays },
    ],
    a: [
      { r: [4.75, 17, 14.5, 3.5, 1.5], f: 'c' },
      { p: 'M7 15.8 V14 A5 5 0 0 1 17 14 V15.8 Z', f: 'a', s: 'a' },
      hole(12, 13.6, 1.7),
      { p: line.rays },
    ],
  },
  plus: {
    r: [{ p: 'M20.29 8.5 A9 9 0 1 1 15.5 3.71' }, { p: line.plus }, dot(18.36, 5.64, 1.8)],
    a: [
      { c: [12, 12, 9], f: 'c' },
      { p: line.plus, s: 'k' },
    ],
  },
  close: {
    r: [{ p: line.cross }],
    a: [{ p: line.cross, sw: 2.2 }],
  },
  settings: {
    r: [{ p: line.gear }, dot(12, 12, 2.4)],
    a: [{ p: line.gear, f: 'c' }, hole(12, 12, 2.6)],
  },
  bell: {
    r: [{ p: line.bell }, { p: line.clapper }, dot(12, 3.2, 1.4)],
    a: [{ p: line.bell, f: 'c' }, { p: line.clapper }, dot(12, 3.2, 1.4)],
  },
  shield: {
    r: [{ p: line.shield }, dot(10.2, 9.7, 1.6), { p: line.shieldSmile }],
    a: [{ p: line.shield, f: 'c' }, hole(10.2, 9.7, 1.7), { p: line.shieldSmile, s: 'k', sw: 1.8 }],
  },
  report: {
    r: [
      { p: line.pole },
      {
        p: 'M5 4.5 H17.65 A1 1 0 0 1 18.49 6.05 L16.61 8.92 A0.6 0.6 0 0 0 16.61 9.58 L18.49 12.45 A1 1 0 0 1 17.65 14 H5',
      },
      dot(10.2, 9.25, 1.7),
    ],
    a: [
      { p: line.pole },
      {
        p: 'M5 4.5 H17.65 A1 1 0 0 1 18.49 6.05 L16.61 8.92 A0.6 0.6 0 0 0 16.61 9.58 L18.49 12.45 A1 1 0 0 1 17.65 14 H5 Z',
        f: 'c',
      },
      hole(10.2, 9.25, 1.8),
    ],
  },
  block: {
    r: [{ c: [12, 12, 9] }, { p: line.slash }, dot(15.1, 15.1, 1.7)],
    a: [
      { c: [12, 12, 9], sw: 2.2 },
      { p: line.slash, sw: 2.2 },
    ],
  },
  more: {
    r: [dot(5.5, 12, 1.6), dot(12, 12, 1.6), dot(18.5, 12, 1.6)],
    a: [dot(5.5, 12, 1.9), dot(12, 12, 1.9), dot(18.5, 12, 1.9)],
  },
  'more-v': {
    r: [dot(12, 5.5, 1.6), dot(12, 12, 1.6), dot(12, 18.5, 1.6)],
    a: [dot(12, 5.5, 1.9), dot(12, 12, 1.9), dot(12, 18.5, 1.9)],
  },
  search: {
    r: [{ c: [10.75, 10.75, 7.25] }, { p: line.handle }, dot(10.75, 10.75, 1.7)],
    a: [{ c: [10.75, 10.75, 7.25], sw: 2.2 }, { p: line.handle, sw: 2.2 }, dot(10.75, 10.75, 2.1)],
  },
  filter: {
    r: [{ p: line.sliders }, { c: [15.25, 8, 2.6] }, dot(8.75, 16, 2.6)],
    a: [{ p: line.sliders }, dot(15.25, 8, 3), dot(8.75, 16, 3)],
  },
  camera: {
    r: [{ p: line.camera }, { c: [12, 13, 3.6] }, dot(17.6, 10.3, 1.1)],
    a: [
      { p: line.camera, f: 'c' },
      { c: [12, 13, 3.6], s: 'k' },
    ],
  },
  gallery: {
    r: [
      { r: [3.25, 3.25, 17.5, 17.5, 4] },
      {
        p: 'M3.7 16.5 L7.76 12.52 A1.2 1.2 0 0 1 9.44 12.52 L12.82 15.83 A0.8 0.8 0 0 0 13.96 15.82 L14.9 14.83 A1.2 1.2 0 0 1 16.44 14.67 L20.3 17.3',
      },
      dot(15.6, 8.5, 1.7),
    ],
    a: [
      { r: [3.25, 3.25, 17.5, 17.5, 4], f: 'c' },
      {
        p: 'M2.4 17.7 L7.76 12.51 A1.2 1.2 0 0 1 9.43 12.52 L12.82 15.83 A0.8 0.8 0 0 0 13.96 15.82 L14.9 14.84 A1.2 1.2 0 0 1 16.44 14.67 L21.6 18.2',
        s: 'k',
      },
      hole(15.6, 8.5, 1.8),
    ],
  },
  game: {
    r: [{ p: line.controller }, { p: line.pad }, dot(15.9, 10.75, 1.7)],
    a: [{ p: line.controller, f: 'c' }, { p: line.pad, s: 'k' }, hole(15.9, 10.75, 1.8)],
  },
  send: {
    r: [{ p: line.dart }, { p: 'M6.6 12 H8.8' }, dot(12.4, 12, 1.7)],
    a: [{ p: line.dart, f: 'c' }, hole(12.4, 12, 1.8)],
  },
  edit: {
    r: [{ p: line.pencil }, { p: 'M12.49 7.62 L16.38 11.51' }, dot(18.6, 18.9, 1.7)],
    a: [{ p: line.pencil, f: 'c' }, dot(18.6, 18.9, 1.7)],
  },
  podium: {
    r: [
      {
        p: 'M3.75 20.25 V14 A1 1 0 0 1 4.75 13 H9.25 M9.25 20.25 V10 A1 1 0 0 1 10.25 9 H13.75 A1 1 0 0 1 14.75 10 V20.25 M14.75 15.5 H19.25 A1 1 0 0 1 20.25 16.5 V20.25',
      },
      { p: line.podiumBase },
      dot(12, 4.7, 1.7),
    ],
    a: [
      {
        p: 'M3.75 20.25 V14 A1 1 0 0 1 4.75 13 H9.25 V10 A1 1 0 0 1 10.25 9 H13.75 A1 1 0 0 1 14.75 10 V15.5 H19.25 A1 1 0 0 1 20.25 16.5 V20.25 Z',
        f: 'c',
      },
      { p: line.podiumBase },
      dot(12, 4.7, 1.7),
    ],
  },
  ticket: {
    r: [
      { p: line.ticket },
      { p: 'M14.75 8.6 V9.6 M14.75 11.5 V12.5 M14.75 14.4 V15.4', so: 0.6 },
      dot(9.6, 12, 1.7),
    ],
    a: [{ p: line.ticket, f: 'c' }, hole(9.6, 12, 1.8)],
  },
  help: {
    r: [{ c: [12, 12, 9] }, { p: line.questionMark }, dot(12, 16.7, 1.1)],
    a: [{ c: [12, 12, 9], f: 'c' }, { p: line.questionMark, s: 'k' }, hole(12, 16.7, 1.2)],
  },
  lock: {
    r: [{ p: line.shackle }, { r: [4.5, 10.25, 15, 10.5, 3] }, dot(12, 15.5, 1.7)],
    a: [{ p: line.shackle }, { r: [4.5, 10.25, 15, 10.5, 3], f: 'c' }, hole(12, 15.5, 1.8)],
  },
  eye: {
    r: [{ p: line.eye }, dot(12, 12, 2.6)],
    a: [{ p: line.eye, f: 'c' }, hole(12, 12, 2.7)],
  },
  'eye-off': {
    r: [{ p: line.closedEye }, dot(14.3, 9.7, 1.4)],
    a: [{ p: line.closedEye, sw: 2.2 }, dot(14.5, 9.5, 1.6)],
  },
  pin: {
    r: [{ p: line.pin }, dot(12, 10.25, 2.4)],
    a: [{ p: line.pin, f: 'c' }, hole(12, 10.25, 2.5)],
  },
  chat: {
    r: [{ p: line.bubble }, dot(10.2, 8.6, 1.6), { p: line.bubbleSmile }],
    a: [{ p: line.bubble, f: 'c' }, hole(10.2, 8.6, 1.7), { p: line.bubbleSmile, s: 'k', sw: 1.8 }],
  },
  phone: {
    r: [{ p: line.handset }, dot(17.6, 6.4, 1.7)],
    a: [{ p: line.handset, f: 'c' }, dot(17.6, 6.4, 1.7)],
  },
  mic: {
    r: [{ r: [8.75, 2.75, 6.5, 11.25, 3.25] }, { p: line.cradle }, dot(12, 20.1, 1.6)],
    a: [{ r: [8.75, 2.75, 6.5, 11.25, 3.25], f: 'c' }, { p: line.cradle }, dot(12, 20.1, 1.6)],
  },
  gift: {
    r: [
      { r: [3.75, 8, 16.5, 12.5, 2.5] },
      { p: 'M3.75 12 H20.25' },
      { p: 'M12 8 V20.5' },
      { p: line.bow },
      dot(16, 16.2, 1.5),
    ],
    a: [{ r: [3.75, 8, 16.5, 12.5, 2.5], f: 'c' }, { p: 'M12 9.25 V21', s: 'k' }, { p: line.bow }],
  },
  copy: {
    r: [{ p: line.backSheet }, { r: [7.5, 7.5, 13, 13, 3] }, dot(14, 14, 1.7)],
    a: [{ p: line.backSheet }, { r: [7.5, 7.5, 13, 13, 3], f: 'c' }, hole(14, 14, 1.8)],
  },
  share: {
    r: [{ p: line.openBox }, { p: line.upArrow }, dot(12, 16.5, 1.7)],
    a: [{ p: line.openBox, sw: 2.1 }, { p: line.upArrow, sw: 2.1 }, dot(12, 16.7, 2)],
  },
  check: {
    r: [{ p: line.tick }],
    a: [{ p: line.tick, sw: 2.4 }],
  },
  refresh: {
    r: [{ p: line.turn }, dot(12, 12, 1.7)],
    a: [{ p: line.turn, sw: 2.2 }, dot(12, 12, 2.1)],
  },
  warning: {
    r: [{ c: [12, 12, 9] }, { p: line.exclamation }, dot(12, 16.3, 1.1)],
    a: [{ c: [12, 12, 9], f: 'c' }, { p: line.exclamation, s: 'k' }, hole(12, 16.3, 1.2)],
  },
  info: {
    r: [{ c: [12, 12, 9] }, { p: line.stem }, dot(12, 7.7, 1.1)],
    a: [{ c: [12, 12, 9], f: 'c' }, hole(12, 7.7, 1.2), { p: line.stem, s: 'k' }],
  },
  clock: {
    r: [{ c: [12, 12, 9] }, { p: line.hands }, dot(12, 12, 1.5)],
    a: [
      { c: [12, 12, 9], f: 'c' },
      { p: line.hands, s: 'k' },
    ],
  },
  trophy: {
    r: [{ p: line.cupHandles }, { p: line.cup }, { p: line.cupStem }, { p: line.cupFoot }, dot(12, 8.4, 1.7)],
    a: [
      { p: line.cupHandles },
      { p: line.cup, f: 'c' },
      { p: line.cupStem },
      { p: line.cupFoot },
      hole(12, 8.4, 1.8),
    ],
  },
  height: { r: height(0.5, false), a: height(0.5, true) },
  weight: { r: weight(131, false), a: weight(131, true) },
};
