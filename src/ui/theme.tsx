import { createContext, use, useEffect, type ReactNode } from 'react';
import { useWindowDimensions } from 'react-native';

import { usePrefs } from '@/core/prefs';
import { setAppearanceOverride, setSystemGround, useSystemScheme } from '@/platform/view/color-scheme';

import {
  color,
  elevation,
  vazirWeight,
  type ColorRole,
  type ColorRoles,
  type FontWeight,
  type Scheme,
} from './tokens';

export {
  cameraGround,
  color,
  FONT_FAMILY,
  gradientStory,
  motion,
  normalLineBox,
  onPhoto,
  size,
  text,
  typeRules,
} from './tokens';
export type { ColorRole, FontWeight, Scheme, TypeVariant } from './tokens';

/** A role of the active scheme, or a literal colour that is used as it is. */
export type ColorRef = ColorRole | (string & {});

interface CardLook {
  borderWidth: number;
  borderColor: string;
  boxShadow: string;
}

interface Look {
  scheme: Scheme;
  dark: boolean;
  c: ColorRoles;
  card: CardLook;
  tile: CardLook;
  raised2: { boxShadow: string };
}

export interface Theme extends Look {
  /** How far the member has enlarged the phone's texts. */
  fontScale: number;
}

function buildLook(scheme: Scheme): Look {
  const card = { borderWidth: 1, borderColor: 'transparent', boxShadow: elevation[1][scheme] };
  return {
    scheme,
    dark: scheme === 'dark',
    c: color[scheme],
    card,
    tile: card,
    raised2: { boxShadow: elevation[2][scheme] },
  };
}

const looks: Record<Scheme, Look> = { light: buildLook('light'), dark: buildLook('dark') };

export function resolveColor(c: ColorRoles, ref: ColorRef): string {
  return c[ref as ColorRole] ?? ref;
}

/** The weight in the form a text style takes. */
export function fontWeight(weight: FontWeight) {
  return `${vazirWeight(weight)}` as const;
}

function shadowOf(s: { color: string; opacity: number; radius: number; offset: number }) {
  const [r, g, b] = [1, 3, 5].map((i) => parseInt(s.color.slice(i, i + 2), 16));
  return { boxShadow: `0px ${s.offset}px ${s.radius}px rgba(${r},${g},${b},${s.opacity})` };
}

export const floatingShadow = shadowOf(elevation.floating);
export const fanShadow = shadowOf(elevation.fan);
export const knobShadow = { boxShadow: elevation.knob };

const ThemeContext = createContext<Theme | null>(null);

export function ThemeProvider({ children, force }: { children: ReactNode; force?: Scheme }) {
  const appearance = usePrefs((s) => s.appearance);
  const system = useSystemScheme();
  const chosen = appearance === 'system' ? (system ?? 'dark') : appearance;
  const { fontScale } = useWindowDimensions();
  const theme = { ...looks[force ?? chosen], fontScale };

  useEffect(() => {
    setAppearanceOverride(appearance === 'system' ? 'unspecified' : appearance);
  }, [appearance]);

  const scheme = force ? null : chosen;
  useEffect(() => {
    // Only what lies around the app: when it can't be set the screens still draw their own.
    if (scheme) setSystemGround(color[scheme].canvas, scheme).catch(() => undefined);
  }, [scheme]);

  return <ThemeContext value={theme}>{children}</ThemeContext>;
}

export function useTheme(): Theme {
  const theme = use(ThemeContext);
  if (!theme) throw new Error('useTheme outside ThemeProvider');
  return theme;
}
