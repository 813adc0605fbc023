export type Scheme = 'light' | 'dark';

const light = {
  canvas: '#F8F5F2',
  raised: '#FFFFFF',
  overlay: '#FFFFFF',
  sunken: '#EFEBF0',
  selected: '#E6E1EA',
  field: '#FFFFFF',
  fill: '#EFEBF0',
  fg: '#1C1230',
  fg2: '#4A4066',
  fg3: '#6E6886',
  placeholder: '#6E6886',
  divider: '#E6E1EA',
  edge: '#E6E1EA',
  control: '#8A839E',
  outline: '#1C1230',
  selectedEdgeSoft: '#6E6886',
  selectedEdge: '#1C1230',
  accent: '#F23A5C',
  accentOn: '#1C1230',
  accentPressed: '#F77A92',
  inkButton: '#1C1230',
  onInkButton: '#F8F5F2',
  verified: '#6BC49A',
  verifiedText: '#24663F',
  successStrong: '#2B7350',
  live: '#6BC49A',
  error: '#C8321E',
  errorText: '#A82A18',
  onError: '#FFFFFF',
  advice: '#E8A33D',
  adviceText: '#7A4E00',
  focus: '#1C1230',
  scrim: 'rgba(28,18,48,0.4)',
  scrimDialog: 'rgba(28,18,48,0.4)',
  loadingOverlay: 'rgba(248,245,242,0.7)',
  inverse: '#1C1230',
  onInverse: '#F8F5F2',
  well: '#EFEBF0',
  skeletonHighlight: '#F8F5F2',
  switchOn: '#2B7350',
  switchOff: 'rgba(138,131,158,0.42)',
  switchOffRing: 'rgba(138,131,158,0.35)',
  switchKnob: '#FFFFFF',
};

export type ColorRole = keyof typeof light;
export type ColorRoles = Readonly<Record<ColorRole, string>>;

const dark: ColorRoles = {
  canvas: '#100A1C',
  raised: '#1C1230',
  overlay: '#2A2142',
  sunken: '#100A1C',
  selected: '#2A2142',
  field: '#100A1C',
  fill: '#2A2142',
  fg: '#F8F5F2',
  fg2: '#C4BFD2',
  fg3: '#9C95B0',
  placeholder: '#9C95B0',
  divider: '#3A3058',
  edge: '#3A3058',
  control: '#8A839E',
  outline: '#3A3058',
  selectedEdgeSoft: '#8A839E',
  selectedEdge: '#F8F5F2',
  accent: '#F23A5C',
  accentOn: '#1C1230',
  accentPressed: '#F77A92',
  inkButton: '#F8F5F2',
  onInkButton: '#1C1230',
  verified: '#6BC49A',
  verifiedText: '#6BC49A',
  successStrong: '#6BC49A',
  live: '#6BC49A',
  error: '#E8735F',
  errorText: '#E8735F',
  onError: '#100A1C',
  advice: '#E8A33D',
  adviceText: '#E8A33D',
  focus: '#F8F5F2',
  scrim: 'rgba(0,0,0,0.65)',
  scrimDialog: 'rgba(0,0,0,0.65)',
  loadingOverlay: 'rgba(16,10,28,0.6)',
  inverse: '#2A2142',
  onInverse: '#F8F5F2',
  well: '#2A2142',
  skeletonHighlight: '#3A3058',
  switchOn: '#6BC49A',
  switchOff: 'rgba(138,131,158,0.42)',
  switchOffRing: 'rgba(138,131,158,0.35)',
  switchKnob: '#FFFFFF',
};

export const color: Readonly<Record<Scheme, ColorRoles>> = { light, dark };

/** For marks and controls laid over photos and dark grounds, the same in both schemes. */
export const onPhoto = {
  control: 'rgba(16,10,28,0.6)',
  close: 'rgba(16,10,28,0.55)',
  button: 'rgba(16,10,28,0.62)',
  chip: 'rgba(16,10,28,0.75)',
  viewer: 'rgba(16,10,28,0.92)',
  veil: 'rgba(16,10,28,0.25)',
  dot: 'rgba(248,245,242,0.5)',
  guide: 'rgba(248,245,242,0.25)',
  mark: '#F8F5F2',
  ring: '#C4BFD2',
} as const;

export const cameraGround = '#100A1C';

/** Top stop first. */
export const gradientStory = {
  light: ['#F8F5F2', '#FDEEF0'],
  dark: ['#100A1C', '#1C1230'],
} as const;

export const country = {
  tileBg: '#F8F5F2',
  size: { sm: 19, md: 30, lg: 48 },
} as const;

export const FONT_FAMILY = 'Vazir';
const fontMetrics = { unitsPerEm: 2048, ascender: 2200, descender: 1100 } as const;

/** The height the typeface itself gives a line of this size. */
export function normalLineBox(size: number): number {
  const { unitsPerEm, ascender, descender } = fontMetrics;
  return Math.round((size * ascender) / unitsPerEm) + Math.round((size * descender) / unitsPerEm);
}

export type FontWeight = number | string;

/** The typeface has six weights; every other one is drawn in its neighbour. */
export function vazirWeight(weight: FontWeight): 100 | 300 | 400 | 500 | 700 | 900 {
  const w = weight === 'normal' ? 400 : weight === 'bold' ? 700 : Number(weight);
  if (w >= 800) return 900;
  if (w >= 600) return 700;
  if (w >= 500) return 500;
  if (w >= 350) return 400;
  if (w >= 200) return 300;
  return 100;
}

export interface TypeStyle {
  size: number;
  weight: number;
  /** Fixed line height in points; without it the two ratios of the size hold. */
  lh?: number;
  lhEn?: number;
  lhFa?: number;
  tabular?: boolean;
  /** Letter spacing as a share of the size. */
  tracking?: number;
}

const body = { size: 15, weight: 400, lhEn: 1.5, lhFa: 1.75 };
const caption = { size: 12, weight: 400, lhEn: 1.4, lhFa: 1.6 };
const title = { weight: 700, lhEn: 1.25, lhFa: 1.45 };
const natural = (size: number, weight: number) => ({ size, weight, lh: normalLineBox(size) });

const scale = {
  hero: { size: 35, weight: 900, lhEn: 1.15, lhFa: 1.35 },
  body,
  bodyLoose: body,
  bodyLg: body,
  answer: { ...body, weight: 700 },
  caption,
  hint: caption,
  legal: caption,
  tile: { ...caption, weight: 500 },
  screenTitle: { ...title, size: 24 },
  screenTitleSm: { ...title, size: 22 },
  rootTitle: natural(24, 900),
  nameDetail: natural(22, 700),
  stateTitle: natural(20, 700),
  sheetTitle: natural(19, 700),
  headerTitle: natural(18, 700),
  headerTitleLg: natural(18, 700),
  dialogTitle: natural(18, 700),
  section: natural(17, 700),
  button52: natural(16, 700),
  button48: natural(15, 700),
  button48Outline: natural(15, 700),
  button44: natural(15, 700),
  button36: natural(14, 700),
  rowLabel: natural(15, 400),
  rowLabelStrong: natural(15, 700),
  preview: natural(13, 400),
  chip: natural(14, 500),
  groupLabel: natural(12, 500),
  meta: natural(12, 400),
  pill: natural(12, 500),
  wordmarkSplash: natural(34, 700),
  emptyWordmark: { size: 20, weight: 700, lh: 20 },
  lockupFa: natural(13, 700),
  lockupEn: { ...natural(12, 700), tracking: 0.14 },
  dial: { ...natural(29, 700), tabular: true },
  balance: { size: 34, weight: 700, lh: 40, tabular: true },
  balanceMd: { size: 30, weight: 700, lh: 40, tabular: true },
} satisfies Record<string, TypeStyle>;

export type TypeVariant = keyof typeof scale;
export const text: Readonly<Record<TypeVariant, Readonly<TypeStyle>>> = scale;

export const typeRules = {
  minCaption: 12,
  /** Persian letters need more to be read. */
  minCaptionFa: 13,
  /** How far the phone's text size may enlarge a label in a narrow cell: tabs, tiles, buttons and fields. */
  cellScale: 1.6,
  /** The same where more would cut the text short, or push a face off the screen. */
  tightScale: 1.3,
} as const;

export const elevation = {
  1: {
    light: '0px 6px 20px rgba(28,18,48,0.08)',
    dark: 'inset 0px 1px 0px #3A3058',
  },
  2: {
    light: '0px 12px 32px rgba(28,18,48,0.14)',
    dark: 'inset 0px 1px 0px #3A3058, 0px 16px 40px rgba(0,0,0,0.45)',
  },
  knob: '0px 1px 3px rgba(0,0,0,0.25)',
  floating: { color: '#100A1C', opacity: 0.35, radius: 30, offset: 14 },
  fan: { color: '#100A1C', opacity: 0.3, radius: 20, offset: 8 },
} as const;

export const size = {
  switch: { w: 52, h: 32, knob: 24, inset: 4, knobPressed: 30, travel: 20 },
} as const;

/** Durations in ms; curves as the control points of a cubic Bézier, for whoever needs them in another form. */
export const motion = {
  instant: 80,
  fast: 120,
  retract: 160,
  exitShort: 200,
  base: 240,
  glance: 320,
  slow: 420,
  story: 700,
  easeTurn: [0.2, 0.7, 0.1, 1],
  easeLeave: [0.4, 0, 1, 1],
  easeMove: [0.4, 0, 0.2, 1],
  springDot: { stiffness: 320, damping: 24, mass: 1 },
  stagger: 40,
  staggerMax: 6,
} as const;
