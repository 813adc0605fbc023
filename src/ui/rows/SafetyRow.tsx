import type { ReactNode } from 'react';

import { IconTile } from '../atoms/IconTile';
import { RowChevron } from '../glyphs/small-glyphs';
import { tileLook } from '../looks';
import { useTheme } from '../theme';

import { Pressed } from './Pressed';
import { RowText, spoken } from './RowText';

interface SafetyRowProps {
  glyph: ReactNode;
  title: string;
  sub?: string;
  onPress?: () => void;
  /** Stands out by its border. */
  priority?: boolean;
  testID?: string;
}

/** A row that is a card by itself. */
export function SafetyRow({ glyph, title, sub, onPress, priority = false, testID }: SafetyRowProps) {
  const theme = useTheme();
  return (
    <Pressed
      minHeight={56}
      pad={[14, 10]}
      last
      onPress={onPress}
      label={spoken(title, sub)}
      testID={testID}
      style={[{ borderRadius: 16 }, tileLook(theme), priority && { borderColor: theme.c.advice }]}
    >
      <IconTile>{glyph}</IconTile>
      <RowText label={title} sub={sub} strong />
      {onPress && <RowChevron />}
    </Pressed>
  );
}
