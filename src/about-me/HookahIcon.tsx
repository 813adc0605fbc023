import Svg, { Path } from 'react-native-svg';

import type { GlyphComponent } from '@/ui/Icon';

const BOWL = 'M9.3 3.2 H14.7 L13.6 5.8 H10.4 Z';
const BASE =
  'M12 12.2 C10.6 14 7.2 15.2 7.2 18 C7.2 20 9 20.8 12 20.8 C15 20.8 16.8 20 16.8 18 C16.8 15.2 13.4 14 12 12.2 Z';
const STEM_AND_HOSE = 'M7.8 7.4 H16.2 M12 5.8 V12.2 M13.4 10.2 C18.6 9 21.4 12.6 21.4 17.9';

export const HookahIcon: GlyphComponent = ({ size = 24, color = '#000', weight }) => (
  <Svg
    width={size}
    height={size}
    viewBox="0 0 24 24"
    stroke={color}
    strokeWidth={1.5}
    strokeLinecap="round"
    strokeLinejoin="round"
  >
    <Path d={`${BOWL} ${BASE}`} fill={weight === 'fill' ? color : 'none'} />
    <Path d={STEM_AND_HOSE} fill="none" />
  </Svg>
);
