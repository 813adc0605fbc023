import { SparkleIcon } from 'phosphor-react-native/src/icons/Sparkle';
import type { Ref } from 'react';
import { StyleSheet, View } from 'react-native';

import { useI18n } from '@/i18n/use-i18n';
import { Button, type ButtonKind } from '@/ui/controls/Button';
import { Footer } from '@/ui/Footer';
import { DG } from '@/ui/glyphs/glyphs';
import { useTheme } from '@/ui/theme';
import { useLargeText } from '@/ui/use-large-text';

export type BarMode = 'default' | 'dimmed' | 'quiet';

/** A card among the people that takes the bar over for a person of its own. */
export interface LentBar {
  busy: 'notNow' | 'interested' | null;
  onNotNow: () => void;
  onInterested: () => void;
}

interface ActionBarProps {
  mode?: BarMode;
  disabled?: boolean;
  sparkle?: boolean;
  closeIcon?: boolean;
  onNotNow: () => void;
  onInterested: () => void;
  card?: LentBar | null;
  /** The box of the Interested button. */
  ref?: Ref<View>;
}

const KINDS: Record<BarMode, ButtonKind> = { default: 'coral', dimmed: 'neutral', quiet: 'outline' };

export function ActionBar({ card, ref, ...own }: ActionBarProps) {
  const { c } = useTheme();
  const { t } = useI18n();
  const lent: Omit<ActionBarProps, 'card' | 'ref'> | null | undefined = card && {
    ...card,
    sparkle: true,
    closeIcon: true,
  };
  const { mode = 'default', disabled, sparkle, closeIcon, onNotNow, onInterested } = lent ?? own;
  const plainGlyph = mode === 'quiet' ? undefined : DG.interest;
  const large = useLargeText(1);

  return (
    <Footer style={[styles.bar, { backgroundColor: c.canvas, borderColor: c.divider }]}>
      <View style={styles.half}>
        <Button
          kind="outline"
          size={48}
          low
          label={t('j4.actions.notNow')}
          icon={closeIcon && !large ? DG.close : undefined}
          loading={card?.busy === 'notNow'}
          disabled={disabled}
          onPress={onNotNow}
          testID={card ? 'j8-tot-card-pass' : 'not-now'}
          style={styles.button}
        />
      </View>
      <View ref={ref} collapsable={false} style={styles.half}>
        <Button
          kind={KINDS[mode]}
          size={48}
          low
          label={t('j4.actions.interested')}
          icon={large ? undefined : sparkle ? SparkleIcon : plainGlyph}
          loading={card?.busy === 'interested'}
          disabled={disabled}
          notYet={mode === 'dimmed'}
          onPress={onInterested}
          testID={card ? 'j8-tot-card-like' : 'interested'}
          style={styles.button}
        />
      </View>
    </Footer>
  );
}

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', gap: 10, paddingHorizontal: 18, paddingVertical: 14, borderTopWidth: 1 },
  half: { flex: 1 },
  // Narrow sides keep the label on one line on a small phone.
  button: { flexGrow: 1, paddingHorizontal: 8 },
});
