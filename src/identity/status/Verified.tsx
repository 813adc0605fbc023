import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated from 'react-native-reanimated';

import { useI18n } from '@/i18n/use-i18n';
import { useOwnBack } from '@/shell/use-hardware-back';
import { useInSight } from '@/shell/use-in-sight';
import { WeightSettle } from '@/ui/accents/WeightSettle';
import { Button } from '@/ui/controls/Button';
import { DotSpring } from '@/ui/DotSpring';
import { feedback } from '@/ui/feedback';
import { fadeIn, useRm } from '@/ui/motion';
import { StoryGround } from '@/ui/page-scaffolds';
import { useTheme } from '@/ui/theme';
import { Txt } from '@/ui/Txt';
import { useLargeText } from '@/ui/use-large-text';

import { Column } from '../Column';
import { Dot } from '../Dot';
import { Ring } from '../Ring';
import { afterVerified } from '../routing';
import { useWayOut } from '../use-way-out';

/** From the left and from the top, in per cent of the screen; by Persian letters a dot would read as one of theirs. */
// prettier-ignore
const FIELD = [
  [8, 6], [30, 11], [58, 5], [82, 14], [14, 17], [44, 3], [70, 10], [92, 3],
  [2, 30], [96, 38], [3, 54], [97, 60], [20, 78], [50, 74], [76, 80], [92, 75],
];

/** Shown once. Most decisions come while the member is away: it begins when the splash or the lock has gone. */
export function Verified() {
  const leave = useWayOut();
  const go = () => leave(afterVerified);
  useOwnBack(go);
  const inSight = useInSight();
  const [begun, setBegun] = useState(inSight);
  if (inSight && !begun) setBegun(true);
  return <StoryGround testID="verified">{begun && <Celebration onGo={go} />}</StoryGround>;
}

function Celebration({ onGo }: { onGo: () => void }) {
  const { c } = useTheme();
  const { t } = useI18n();
  const rm = useRm();
  useEffect(() => feedback('verified'), []);

  const label = t('j2.verified.label');
  return (
    <>
      <DotField />
      <Column
        scroll
        background="transparent"
        contentStyle={styles.column}
        footer={<Button label={t('j2.verified.go')} onPress={onGo} testID="verified-go" style={styles.go} />}
      >
        <Ring size={104} stroke={3.12} label={label}>
          <DotSpring size={40} color={c.verified} delay={rm ? 0 : 2500} />
        </Ring>
        <Txt aria-hidden v="rowLabelStrong" color="verifiedText" align="center">
          {label}
        </Txt>
        <WeightSettle
          v="hero"
          align="center"
          accessibilityRole="header"
          delay={rm ? 0 : 1000}
          duration={1000}
        >
          {t('j2.verified.title')}
        </WeightSettle>
        <Txt color="fg2" align="center">
          {t('j2.verified.body')}
        </Txt>
      </Column>
    </>
  );
}

function DotField() {
  const { dark } = useTheme();
  const rm = useRm();
  const large = useLargeText();
  if (large) return null;
  return (
    <Animated.View aria-hidden entering={fadeIn(rm, { duration: 540 })} style={styles.field}>
      {FIELD.map(([x, y]) => (
        <View
          key={`${x} ${y}`}
          style={{ position: 'absolute', left: `${x}%`, top: `${y}%`, opacity: dark ? 0.1 : 0.14 }}
        >
          <Dot size={6} color="fg" />
        </View>
      ))}
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  field: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
  column: { flexGrow: 1, alignItems: 'center', justifyContent: 'center' },
  go: { marginBottom: 4 },
});
