import Svg, { Path } from 'react-native-svg';

import type { GlyphComponent, GlyphWeight } from './Icon';

/** What an icon of the outline set is in the app: `tools/icon-transformer.js` calls this with its paths. */
export function outlineIcon(paths: Record<GlyphWeight, string>): GlyphComponent {
  const OutlineIcon: GlyphComponent = ({ size = 24, color, weight = 'regular' }) => (
    <Svg width={size} height={size} viewBox="0 0 256 256">
      <Path d={paths[weight]} fill={color} />
    </Svg>
  );
  OutlineIcon.paths = paths;
  return OutlineIcon;
}
