import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import Svg, { Circle, Path, Rect } from 'react-native-svg';

import { isBirthCountryCode } from '@/core/wire/birth-countries';
import { BundledPicture } from '@/platform/view/bundled-picture';
import { color, country } from '@/ui/tokens';

/** Made by tools/make-countries.mts. */
const flags = require.context('../../assets/flags', false, /\.webp$/);

const TILES = {
  19: { side: 22, radius: 7, ring: false },
  30: { side: 36, radius: 10, ring: true },
  48: { side: 58, radius: 16, ring: true },
} as const;

interface CountryIconProps {
  /** Null invites to choose one. */
  code: string | null;
  size?: keyof typeof TILES;
  /** False draws the bare flag. */
  tile?: boolean;
  testID?: string;
}

export function CountryIcon({ code, size = 30, tile = true, testID }: CountryIconProps) {
  const [broken, setBroken] = useState<string | null>(null);
  const none = code === null || code === broken || !isBirthCountryCode(code);
  const { side, radius, ring } = TILES[size];
  return (
    <View
      aria-hidden
      testID={testID}
      style={
        tile
          ? [styles.tile, { width: side, height: side, borderRadius: radius }, ring && !none && styles.ring]
          : { width: size, height: size }
      }
    >
      {none ? (
        <Placeholder size={size} sign={code === null ? 'add' : 'globe'} />
      ) : (
        <BundledPicture
          source={flags<number>(`./${code}.webp`)}
          size={size}
          onError={() => setBroken(code)}
        />
      )}
    </View>
  );
}

function Placeholder({ size, sign }: { size: number; sign: 'add' | 'globe' }) {
  return (
    <Svg
      width={size}
      height={size}
      viewBox="0 0 48 48"
      fill="none"
      stroke={color.light.control}
      strokeWidth={1.5}
    >
      <Rect x={4.5} y={9.5} width={39} height={29} rx={8.5} strokeDasharray="3 3" />
      {sign === 'add' ? (
        <Path d="M19 24 H29 M24 19 V29" strokeWidth={1.6} strokeLinecap="round" />
      ) : (
        <>
          <Circle cx={24} cy={24} r={7} />
          <Path d="M17 24 H31 M24 17 Q18 24 24 31 M24 17 Q30 24 24 31" strokeWidth={1.2} />
        </>
      )}
    </Svg>
  );
}

const styles = StyleSheet.create({
  tile: { alignItems: 'center', justifyContent: 'center', backgroundColor: country.tileBg },
  ring: { borderWidth: 1, borderColor: 'rgba(28,18,48,0.10)' },
});
