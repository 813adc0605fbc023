import type { ProfileCard } from '@/core/wire/discover';
import { typeRules } from '@/ui/theme';
import type { TxtProps } from '@/ui/Txt';

/** A long name is set smaller, and on two lines, so that the age after it stays. */
export function nameLook({ firstName }: ProfileCard, size: number): TxtProps {
  const long = firstName.length > 13;
  return {
    size: long ? size - 6 : size,
    lh: long ? size + 2 : size + 14,
    weight: 800,
    maxFontSizeMultiplier: typeRules.tightScale,
  };
}
