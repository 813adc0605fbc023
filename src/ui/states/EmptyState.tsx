import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated from 'react-native-reanimated';

import { useI18n } from '@/i18n/use-i18n';

import { EmptyWordmark } from '../brand';
import { Button, type ButtonProps } from '../controls/Button';
import { DotSpring } from '../DotSpring';
import { TextLink } from '../links';
import { D } from '../motion';
import { useTheme } from '../theme';
import { Txt } from '../Txt';

import { FallbackScene } from './FallbackScene';
import { useFadeRise } from './use-fade-rise';

interface Action {
  label: string;
  onPress: () => void;
  testID?: string;
}

interface EmptyStateProps {
  message: string;
  title?: string;
  illustration?: ReactNode;
  mintDot?: boolean;
  action?: Action;
  primary?: Action & Pick<ButtonProps, 'kind' | 'size' | 'icon'>;
  /** Stands under the primary button and only with it. */
  link?: Action;
  footer?: ReactNode;
  testID?: string;
}

/** Nothing to show, or a load that failed. */
export function EmptyState({
  message,
  title,
  illustration,
  mintDot = false,
  action,
  primary,
  link,
  footer,
  testID,
}: EmptyStateProps) {
  const { c } = useTheme();
  const { lang } = useI18n();
  const wordmark = useFadeRise({ duration: D.retract, rise: 0 });
  const text = useFadeRise({ delay: 620 });
  const ways = useFadeRise({ duration: D.exitShort, delay: 700, rise: 0 });

  const size = title ? 14 : 15;
  return (
    <View testID={testID} style={styles.column}>
      <Animated.View style={wordmark}>
        <EmptyWordmark />
      </Animated.View>
      <View aria-hidden style={[styles.tile, { backgroundColor: c.well }]}>
        {illustration ?? <FallbackScene />}
        {mintDot && <DotSpring size={14} color={c.verified} delay={420} style={styles.mintDot} />}
      </View>
      <Animated.View style={[styles.text, text]}>
        {title && (
          <Txt v="stateTitle" align="center" accessibilityRole="header">
            {title}
          </Txt>
        )}
        <Txt
          size={size}
          lh={Math.round(size * (lang === 'fa' ? 1.85 : 1.6))}
          color={title ? 'fg2' : 'fg'}
          align="center"
        >
          {message}
        </Txt>
      </Animated.View>
      {action && (
        <Animated.View style={[styles.action, ways]}>
          <Button {...action} kind="outline" size={44} labelSize={14.5} />
        </Animated.View>
      )}
      {primary && (
        <Animated.View style={[styles.primary, ways]}>
          <Button {...primary} />
          {link && <TextLink {...link} />}
        </Animated.View>
      )}
      {footer && (
        <Animated.View style={[styles.footer, { marginTop: action || primary ? 12 : 10 }, ways]}>
          {footer}
        </Animated.View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  column: {
    alignSelf: 'center',
    alignItems: 'center',
    width: '100%',
    maxWidth: 326,
    paddingHorizontal: 20,
  },
  tile: {
    width: 160,
    height: 160,
    marginTop: 16,
    borderRadius: 24,
    alignItems: 'center',
    justifyContent: 'center',
    overflow: 'hidden',
  },
  mintDot: { position: 'absolute', top: 34, end: 34 },
  text: { alignSelf: 'stretch', marginTop: 12, gap: 8 },
  action: { marginTop: 16, maxWidth: '100%' },
  primary: { marginTop: 20, width: 280, maxWidth: '100%', gap: 4 },
  footer: { alignItems: 'center' },
});
