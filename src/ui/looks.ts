import type { ViewStyle } from 'react-native';

import type { ColorRole, Theme } from './theme';

// Every look has a border, so that the content keeps its place when the selection changes.

/** A surface lifted by its shadow. */
export function tileLook({ c, dark, tile }: Theme): ViewStyle {
  return { backgroundColor: c.raised, ...tile, ...(dark && { borderColor: c.divider }) };
}

export function flatLook({ c }: Theme, ground: ColorRole, edge: ColorRole): ViewStyle {
  return { backgroundColor: c[ground], borderWidth: 1, borderColor: c[edge] };
}
