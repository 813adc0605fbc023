import { useLive } from '@/ui/live';
import { useSeen } from '@/ui/sight';

import { GlyphLine } from './GlyphLine';

interface ErrorLineProps {
  children: string;
  testID?: string;
  glyph?: boolean;
}

/** What is wrong with the field above; spoken as soon as it shows. */
export function ErrorLine({ children, testID, glyph = true }: ErrorLineProps) {
  const line = useSeen();
  const live = useLive('assertive');
  return (
    <GlyphLine
      ref={line}
      glyph={glyph ? 'warning' : undefined}
      color="errorText"
      accessibilityRole="alert"
      aria-live={live}
      testID={testID}
    >
      {children}
    </GlyphLine>
  );
}
