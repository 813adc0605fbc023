import { View } from 'react-native';

import { DotSpring } from '../DotSpring';
import { useTheme } from '../theme';

export type ResultTone = 'success' | 'failure';

interface ResultMarkProps {
  tone: ResultTone;
  size: number;
  /** Diameter of the dot. */
  dot: number;
  delay?: number;
}

export function ResultMark({ tone, size, dot, delay = 0 }: ResultMarkProps) {
  const { c } = useTheme();
  const success = tone === 'success';
  return (
    <View
      aria-hidden
      style={{
        width: size,
        height: size,
        borderRadius: size / 2,
        borderWidth: 3,
        borderColor: success ? c.fg2 : c.error,
        alignItems: 'center',
        justifyContent: 'center',
      }}
    >
      {success ? (
        <DotSpring size={dot} color={c.verified} delay={delay} />
      ) : (
        <View style={{ width: dot, height: dot, borderRadius: dot / 2, backgroundColor: c.error }} />
      )}
    </View>
  );
}
