import { GlyphLine } from './GlyphLine';

/** A hint beside a field. */
export function Helper({ children, small = false }: { children: string; small?: boolean }) {
  return (
    <GlyphLine glyph="info" color={small ? 'fg3' : 'fg2'} small={small}>
      {children}
    </GlyphLine>
  );
}
