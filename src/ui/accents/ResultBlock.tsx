import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated from 'react-native-reanimated';

import { useI18n } from '@/i18n/use-i18n';

import { Button, type ButtonKind } from '../controls/Button';
import { D, fadeIn, rise, useRm } from '../motion';
import { Txt } from '../Txt';

import { ResultMark, type ResultTone } from './ResultMark';

const marks = { success: { size: 88, dot: 32 }, failure: { size: 80, dot: 29 } };

interface ResultBlockProps {
  tone: ResultTone;
  title: string;
  titleSize?: number;
  body?: ReactNode;
  action?: { label: string; onPress: () => void; testID?: string; kind?: ButtonKind; loading?: boolean };
  mark?: { size: number; dot: number };
  testID?: string;
}

/** How an action ended. */
export function ResultBlock({
  tone,
  title,
  titleSize = 22,
  body,
  action,
  mark = marks[tone],
  testID,
}: ResultBlockProps) {
  const { lang } = useI18n();
  const rm = useRm();
  return (
    <View testID={testID} style={styles.block}>
      <ResultMark tone={tone} {...mark} />
      <Animated.View entering={rise(rm, { delay: 120, duration: D.base })} style={styles.text}>
        <Txt
          size={titleSize}
          lh={Math.round(titleSize * 1.57)}
          weight={700}
          align="center"
          accessibilityRole="header"
        >
          {title}
        </Txt>
      </Animated.View>
      {body && (
        <Animated.View entering={fadeIn(rm, { delay: 200 })} style={styles.text}>
          {typeof body === 'string' ? (
            <Txt size={14} lh={lang === 'fa' ? 26 : 22} color="fg2" align="center">
              {body}
            </Txt>
          ) : (
            body
          )}
        </Animated.View>
      )}
      {action && (
        <Animated.View entering={fadeIn(rm, { delay: 240 })} style={styles.action}>
          <Button {...action} />
        </Animated.View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  block: { flex: 1, alignItems: 'center', justifyContent: 'center', paddingHorizontal: 10 },
  text: { alignSelf: 'stretch', marginTop: 14 },
  action: { alignSelf: 'stretch', marginTop: 24 },
});
