import { View } from 'react-native';

import type { ColorRole } from '../theme';
import { PrivacyGlyph } from './small-glyphs';

export type SafetyTone = 'ink' | 'advice' | 'brick' | 'quiet';

const dots: Record<SafetyTone, ColorRole> = { ink: 'fg2', advice: 'advice', brick: 'error', quiet: 'fg3' };

export function SafetyMark({ width = 22, tone = 'ink' }: { width?: number; tone?: SafetyTone }) {
  return (
    <View aria-hidden>
      <PrivacyGlyph width={width} color="fg2" dotColor={dots[tone] ?? dots.ink} />
    </View>
  );
}
