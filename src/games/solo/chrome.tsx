import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { useLeave } from '@/cards/use-leave';
import { useI18n } from '@/i18n/use-i18n';
import { openOnTabStack } from '@/shell/app-paths';
import { EmptyWordmark, Lockup } from '@/ui/brand';
import { Button } from '@/ui/controls/Button';
import { PushedHeader } from '@/ui/controls/headers';
import { IconButton } from '@/ui/controls/IconButton';
import { DG } from '@/ui/glyphs/glyphs';
import { D, fadeIn, rise, useRm } from '@/ui/motion';
import { FallbackScene } from '@/ui/states/FallbackScene';
import { useTheme } from '@/ui/theme';
import { Txt } from '@/ui/Txt';

// Frames of the games for one, of the weekly focus and of the birthday. Their way back is `useLeave`.

/** Down to the tab itself, whatever lies above it. */
export const toDiscover = (): void => openOnTabStack('/discover');

interface GameDialogProps {
  /** Spoken for the whole screen. */
  label: string;
  children: ReactNode;
  testID: string;
}

/** A game that fills the screen. */
export function GameDialog({ label, children, testID }: GameDialogProps) {
  const { c } = useTheme();
  const { top } = useSafeAreaInsets();
  return (
    <View
      accessibilityViewIsModal
      accessibilityLabel={label}
      testID={testID}
      style={[styles.dialog, { backgroundColor: c.canvas, paddingTop: top }]}
    >
      <GameDialogTop />
      {children}
    </View>
  );
}

function GameDialogTop() {
  const { t } = useI18n();
  const leave = useLeave();
  return (
    <View style={styles.top}>
      <Lockup size={20} />
      <IconButton icon={DG.close} label={t('common.close')} onPress={leave} hang="end" testID="game-close" />
    </View>
  );
}

export const GamesHeader = ({ title, end }: { title: string; end?: ReactNode }) => (
  <PushedHeader title={title} markSize={20} end={end} />
);

interface QuietEndProps {
  text: string;
  onBack: () => void;
  testID: string;
}

/** Nothing to play, for now. */
export function QuietEnd({ text, onBack, testID }: QuietEndProps) {
  const { c } = useTheme();
  const { t } = useI18n();
  const rm = useRm();
  return (
    <View testID={testID} style={[styles.end, { backgroundColor: c.canvas }]}>
      <View style={styles.column}>
        <QuietTop tile={160} />
        <Animated.View entering={rise(rm, { delay: 620 })} style={styles.words}>
          <Txt size={16} lh={25} align="center" accessibilityRole="header">
            {text}
          </Txt>
          <Button
            kind="outline"
            size={44}
            labelSize={14.5}
            labelWeight={600}
            label={t('j8.glance.back')}
            onPress={onBack}
            testID="j8-quiet-back"
          />
        </Animated.View>
      </View>
    </View>
  );
}

/** The word mark and the small scene under it, at the top of a quiet screen. */
export function QuietTop({ tile }: { tile: 160 | 84 }) {
  const { c } = useTheme();
  const rm = useRm();
  const large = tile === 160;
  return (
    <>
      <Animated.View entering={fadeIn(rm, { duration: D.retract })}>
        <EmptyWordmark />
      </Animated.View>
      <Animated.View
        aria-hidden
        entering={fadeIn(rm, { duration: D.slow, delay: 160 })}
        style={[
          styles.tile,
          {
            width: tile,
            height: tile,
            borderRadius: large ? 24 : 22,
            marginTop: large ? 16 : 10,
            backgroundColor: c.fill,
          },
        ]}
      >
        <View style={!large && styles.small}>
          <FallbackScene />
        </View>
      </Animated.View>
    </>
  );
}

/** Closes a screen that has no bar at its top. */
export function CornerClose({ onPress, testID }: { onPress: () => void; testID: string }) {
  const { t } = useI18n();
  const { top } = useSafeAreaInsets();
  return (
    <IconButton
      icon={DG.close}
      label={t('common.close')}
      onPress={onPress}
      testID={testID}
      style={[styles.corner, { top: Math.max(0, top - 4) }]}
    />
  );
}

const styles = StyleSheet.create({
  dialog: { flex: 1, paddingHorizontal: 18 },
  top: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', minHeight: 44 },
  end: { flex: 1, alignItems: 'center', justifyContent: 'center', paddingHorizontal: 20 },
  column: { width: '100%', maxWidth: 280, alignItems: 'center' },
  words: { alignSelf: 'stretch', marginTop: 16, gap: 16 },
  tile: { alignItems: 'center', justifyContent: 'center' },
  small: { transform: [{ scale: 0.5 }] },
  corner: { position: 'absolute', end: 14, zIndex: 1 },
});
