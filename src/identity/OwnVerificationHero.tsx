import { StyleSheet, View } from 'react-native';
import Animated, { css } from 'react-native-reanimated';
import Svg, { Path } from 'react-native-svg';

import { sweep } from '@/ui/controls/loaders';
import { DotSpring } from '@/ui/DotSpring';
import { useRm } from '@/ui/motion';
import { RoundPhoto } from '@/ui/Photo';
import { useTheme } from '@/ui/theme';
import { Txt } from '@/ui/Txt';

import { Ring } from './Ring';
import type { BadgeState } from './verification-api';
import { VerificationBadge } from './VerificationBadge';
import { VerificationPill } from './VerificationPill';

interface OwnVerificationHeroProps {
  /** As it is to be shown, with the age. */
  name: string;
  photoUrl?: string | null;
  state: BadgeState;
  /** In place of the state's own words. */
  label?: string;
}

/** The head of the member's own profile until they are verified. */
export function OwnVerificationHero({ name, photoUrl, state, label }: OwnVerificationHeroProps) {
  const { c } = useTheme();
  const rm = useRm();
  return (
    <View testID="j2b-hero" style={styles.column}>
      <View aria-hidden style={styles.avatar}>
        <RoundPhoto uri={photoUrl ?? null} size={116} style={styles.photo} />
        <Animated.View style={[StyleSheet.absoluteFill, state === 'pending' && !rm && styles.sweeping]}>
          <Svg width={128} height={128}>
            <Path
              d="M64 3 A61 61 0 0 1 125 64"
              stroke={c.fg}
              strokeWidth={3}
              strokeLinecap="round"
              fill="none"
            />
          </Svg>
        </Animated.View>
        {state !== 'pending' && (
          <View style={[styles.plate, { backgroundColor: c.canvas }]}>
            {state === 'verified' ? (
              <Ring size={26} stroke={1.5}>
                <DotSpring size={11} color={c.verified} />
              </Ring>
            ) : (
              <VerificationBadge state={state} size={26} />
            )}
          </View>
        )}
      </View>
      <Txt v="nameDetail" align="center" accessibilityRole="header">
        {name}
      </Txt>
      <VerificationPill state={state} label={label} testID="j2b-pill" />
    </View>
  );
}

const styles = css.create({
  column: { alignItems: 'center', gap: 10, paddingTop: 10 },
  avatar: { width: 128, height: 128, pointerEvents: 'none' },
  photo: { margin: 6 },
  sweeping: {
    animationName: sweep,
    animationDuration: 2400,
    animationIterationCount: 'infinite',
    animationTimingFunction: 'linear',
  },
  plate: {
    position: 'absolute',
    end: 6,
    bottom: 6,
    width: 34,
    height: 34,
    borderRadius: 17,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
